/*
 * Holds the switches for pages shown in the game, and the script that fetches the result of the
 * sign-in page. The constructor reads the switches straight from the root, not from a block of
 * their own, while the script texts are defaults that no setting replaces. Public setters let a
 * caller adjust an instance afterwards.
 */
using VexoGame.Base;

namespace VexoGame.Core.Config;

/// <summary>How pages inside the game behave.</summary>
public sealed class WebViewConfig
{
    public enum ELoggerLevel
    {
        Verbose,
        Debug,
        Info,
        Critical,
        Off,
    }

    /// <summary>
    /// Goes through the other constructor with an empty map, so the fallbacks are written down in
    /// one place.
    /// </summary>
    public WebViewConfig()
        : this(new JsonMap()) { }

    public WebViewConfig(ConfigBlock root)
    {
        JavascriptEnabled = root.Flag("javascriptEnabled", true);
        ShowToolbar = root.Flag("showToolbar", true);
        AllowUniversalAccessFromFileURLs = root.Flag("allowUniversalAccessFromFileURLs");
        SupportMultipleWindows = root.Flag("supportMultipleWindows", true);
        ShowLoadingSpinner = root.Flag("showLoadingSpinner", true);
        AllowHTTPAuthPopUp = root.Flag("allowHttpAuthPopUp");
        AllowFileAccess = root.Flag("allowFileAccess");
        OpenLinksInExternalBrowser = root.Flag("openLinksInExternalBrowser");
        AcceptThirdPartyCookies = root.Flag("acceptThirdPartyCookies");
        AllowJavascriptOpenWindow = root.Flag("allowJavascriptOpenWindow", true);
        UseSafeBrowsing = root.Flag("useSafeBrowsing");
        URL = root.Text("passport-url");
        bool known = Enum.TryParse(root.Text("loggerLevel"), ignoreCase: true, out ELoggerLevel level);
        // A failed parse leaves level at Verbose, the zero value, which IsDefined would accept, so
        // known has to be tested too. "info" gives Info; "9" parses but is undefined and gives
        // Off, as does a missing text.
        LoggerLevel = known && Enum.IsDefined(level) ? level : ELoggerLevel.Off;
    }

    public bool JavascriptEnabled { get; set; }
    public bool ShowToolbar { get; set; }
    public bool AllowUniversalAccessFromFileURLs { get; set; }
    public bool SupportMultipleWindows { get; set; }
    public bool ShowLoadingSpinner { get; set; }
    public bool AllowHTTPAuthPopUp { get; set; }
    public bool AllowFileAccess { get; set; }
    public bool OpenLinksInExternalBrowser { get; set; }
    public bool AcceptThirdPartyCookies { get; set; }
    public bool AllowJavascriptOpenWindow { get; set; }
    public bool UseSafeBrowsing { get; set; }
    public string? URL { get; set; }
    public ELoggerLevel LoggerLevel { get; set; }

    /// <summary>How often the sign-in page is asked for its result, in seconds.</summary>
    public float JavascriptMonitorDelay => 0.5f;
    /// <summary>
    /// This must call the function that JavascriptMethodToAdd defines, so rename both together.
    /// Until the page has set the two values, JavaScript joins them to "undefined;undefined", so a
    /// non-empty result alone doesn't prove a sign-in.
    /// </summary>
    public string JavascriptMethodToEvaluate { get; set; } = "GetToken()";
    public string JavascriptMethodToAdd { get; set; } =
        "function GetToken() { return window.imxIdToken + ';' + window.imxUserAddress; }";
}
