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

    public WebViewConfig()
        : this([]) { }

    public WebViewConfig(JsonMap root)
    {
        var values = new ConfigBlock(root);
        JavascriptEnabled = values.Flag("javascriptEnabled", true);
        ShowToolbar = values.Flag("showToolbar", true);
        AllowUniversalAccessFromFileURLs = values.Flag("allowUniversalAccessFromFileURLs");
        SupportMultipleWindows = values.Flag("supportMultipleWindows", true);
        ShowLoadingSpinner = values.Flag("showLoadingSpinner", true);
        AllowHTTPAuthPopUp = values.Flag("allowHttpAuthPopUp");
        AllowFileAccess = values.Flag("allowFileAccess");
        OpenLinksInExternalBrowser = values.Flag("openLinksInExternalBrowser");
        AcceptThirdPartyCookies = values.Flag("acceptThirdPartyCookies");
        AllowJavascriptOpenWindow = values.Flag("allowJavascriptOpenWindow", true);
        UseSafeBrowsing = values.Flag("useSafeBrowsing");
        URL = values.Text("passport-url");
        bool known = Enum.TryParse(values.Text("loggerLevel"), ignoreCase: true, out ELoggerLevel level);
        LoggerLevel = known && Enum.IsDefined(level) ? level : ELoggerLevel.Off;
    }

    public bool JavascriptEnabled { get; }
    public bool ShowToolbar { get; }
    public bool AllowUniversalAccessFromFileURLs { get; }
    public bool SupportMultipleWindows { get; }
    public bool ShowLoadingSpinner { get; }
    public bool AllowHTTPAuthPopUp { get; }
    public bool AllowFileAccess { get; }
    public bool OpenLinksInExternalBrowser { get; }
    public bool AcceptThirdPartyCookies { get; }
    public bool AllowJavascriptOpenWindow { get; }
    public bool UseSafeBrowsing { get; }
    public string? URL { get; }
    public ELoggerLevel LoggerLevel { get; }

    /// <summary>How often the sign-in page is asked for its result, in seconds.</summary>
    public float JavascriptMonitorDelay => 0.5f;
    public string JavascriptMethodToEvaluate => "GetToken()";
    public string JavascriptMethodToAdd =>
        "function GetToken() { return window.imxIdToken + ';' + window.imxUserAddress; }";
}
