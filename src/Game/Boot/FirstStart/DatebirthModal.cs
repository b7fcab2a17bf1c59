using System.Globalization;
using VexoGame.Engine;
using VexoGame.Rules;
using VexoGame.UI;
using static VexoGame.UI.Kit;

namespace VexoGame.Boot.FirstStart;

/// <summary>Asks once when the player was born.</summary>
[Page(EScreenNames.DatebirthPopup)]
public sealed class DatebirthModal : ModalBase
{
    const int kMaxAllowedYear = 120;

    TextField _day = null!;
    TextField _month = null!;
    TextField _year = null!;

    /// <summary>Raised with year, month and day, joined by "/".</summary>
    public new event Action<string>? Completed;

    protected override string Title => Loc("AgeCheck_Title");

    protected override bool HasCloseButton => false;

    protected override float PanelWidth => 900;

    protected override Node Layout() =>
        Column(
                Text(Loc("AgeCheck_Text")).Centred().Wrapped(),
                Row(
                        Field("AgeCheck_Day", 2).As(out _day),
                        Field("AgeCheck_Month", 2).As(out _month),
                        Field("AgeCheck_Year", 4).As(out _year).Grow(1.4f)
                    )
                    .Gap(24),
                Text(() => HasError ? Loc("AgeCheck_Error") : "", Theme.Strong with { Colour = Theme.Red })
                    .Centred()
                    .Named("Error")
                    .High(34),
                Button(Loc("Continue"), Finish, Theme.Confirm)
                    .With(button => button.GoesOn = true)
                    .Named("Continue")
                    .Size(360, 92)
                    .Align(Side.Middle)
                    .EnabledIf(() => IsAValidDate)
            )
            .Gap(22)
            .Pad(10, 10);

    protected override void OnStart() => _day.Focus();

    TextField Field(string label, int digits)
    {
        var field = Input(Loc(label), digits, TextContent.WholeNumber, IsWrong).Grow();
        field.Overflowed += text =>
        {
            if (Next(field) is { } next)
            {
                next.Focus(); // what stood there is selected: a wrong date is typed anew in one go
                next.Insert(text);
            }
        };
        field.Submitted += _ =>
        {
            if (IsAValidDate)
                Finish();
            else
                Next(field)?.Focus();
        };
        return field;
    }

    TextField? Next(TextField field) =>
        field == _day ? _month
        : field == _month ? _year
        : null;

    string BirthDate => $"{_year.Text}/{_month.Text.PadLeft(2, '0')}/{_day.Text.PadLeft(2, '0')}";

    bool IsAValidDate =>
        IsIn(_year, OldestYear, DateTime.UtcNow.Year)
        && DateTime.TryParseExact(
            BirthDate,
            "yyyy/MM/dd",
            CultureInfo.InvariantCulture,
            DateTimeStyles.None,
            out var date
        )
        && date < DateTime.UtcNow;

    static int OldestYear => DateTime.UtcNow.Year - kMaxAllowedYear;

    /// <summary>While somebody still types, nothing is wrong yet.</summary>
    bool HasError =>
        IsWrong(_day)
        || IsWrong(_month)
        || IsWrong(_year)
        || (_day.Text != "" && _month.Text != "" && _year.Text.Length == _year.Limit && !IsAValidDate);

    bool IsWrong(TextField part) =>
        part == _day ? IsWrong(part, 1, 31)
        : part == _month ? IsWrong(part, 1, 12)
        : IsWrong(part, OldestYear, DateTime.UtcNow.Year);

    static bool IsWrong(TextField part, int from, int to) =>
        part.Text != "" && !part.IsFocused && !IsIn(part, from, to);

    static bool IsIn(TextField part, int from, int to) =>
        int.TryParse(part.Text, out int number) && number >= from && number <= to;

    void Finish() => Completed?.Invoke(BirthDate);
}
