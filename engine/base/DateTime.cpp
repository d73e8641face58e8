/*
 * Converts between ticks, calendar dates, time zones and text. Calendar work goes through
 * `std::chrono`, whose days start in 1970, so `EpochDays` and `EpochTicks` shift between the two
 * origins. The device's time zone comes from `localtime_r` by way of `LocalOffset`, on which
 * `ToLocal`, `ToUtc` and the zone in formatted text depend. `Parse` reads through a `DateReader`,
 * which remembers a failure, so that the steps needn't each be checked.
 */
#include "engine/base/DateTime.h"

#include <algorithm>
#include <chrono>
#include <ctime>

namespace Engine {

namespace {

constexpr long long TicksPerDay = TimeSpan::TicksPerSecond * 86400;
// Days from the year 1 to 1970.
constexpr long long EpochDays = 719162;
constexpr long long EpochTicks = EpochDays * TicksPerDay;

// Empty while the device's clock is in use. It is shared by the whole program.
std::function<DateTime()>& ClockOverride() {
    static std::function<DateTime()> clockOverride;
    return clockOverride;
}

std::chrono::year_month_day CalendarDay(const DateTime& date) {
    // Whole days since the year 1, moved to the origin of 1970: day 719162 becomes 0, which is 1
    // January 1970.
    return std::chrono::sys_days(std::chrono::days(date.Ticks / TicksPerDay - EpochDays));
}

// How far local time is ahead of UTC at that moment.
TimeSpan LocalOffset(const DateTime& utc) {
    std::time_t seconds = (utc.Ticks - EpochTicks) / TimeSpan::TicksPerSecond;
    std::tm local{};
    ::localtime_r(&seconds, &local);
    return {local.tm_gmtoff * TimeSpan::TicksPerSecond};
}

std::string PadWithZeros(long long number, std::size_t digits) {
    // Pads but never shortens: 7 with two digits is "07", and 2024 stays "2024".
    std::string text = std::to_string(number);
    return text.size() < digits ? std::string(digits - text.size(), '0') + text : text;
}

std::string ZoneText(const DateTime& date) {
    if (date.Kind == DateKind::Utc) return "Z";
    if (date.Kind == DateKind::Unspecified) return "";
    // Local time minus UTC: 14:00 against 12:00 gives 120 minutes, written "+02:00".
    long long minutes = (date - date.ToUtc()).Ticks / TimeSpan::TicksPerSecond / 60;
    long long size = std::abs(minutes);
    // The sign is taken from the total, because half an hour behind UTC has 0 whole hours and
    // would lose it. -210 minutes give "-03:30".
    return (minutes < 0 ? "-" : "+") + PadWithZeros(size / 60, 2) + ":" + PadWithZeros(size % 60, 2);
}

// Reads an ISO date part by part.
class DateReader {
public:
    explicit DateReader(std::string_view text) : _text(text) {}

    // Takes exactly `digits` digits, so "2024-3-05" fails at the month. The limits are inclusive.
    int ReadNumber(std::size_t digits, int min, int max) {
        int value = 0;
        for (std::size_t i = 0; i < digits; ++i) {
            if (_text.empty() || _text[0] < '0' || _text[0] > '9') return Fail();
            value = value * 10 + (_text[0] - '0');
            _text.remove_prefix(1);
        }
        return value < min || value > max ? Fail() : value;
    }
    bool Accept(char c) {
        if (_text.empty() || _text[0] != c) return false;
        _text.remove_prefix(1);
        return true;
    }
    void Expect(char c) {
        if (!Accept(c)) Fail();
    }
    // Decimal places beyond the seventh are dropped.
    long long ReadFraction() {
        long long ticks = 0, unit = TimeSpan::TicksPerSecond / 10;
        if (_text.empty() || _text[0] < '0' || _text[0] > '9') return Fail();
        // Each digit is worth a tenth of the one before: "12" gives 1,000,000 + 200,000 ticks.
        // After seven digits `unit` is 0, so the rest are consumed but add nothing.
        for (; !_text.empty() && _text[0] >= '0' && _text[0] <= '9'; _text.remove_prefix(1), unit /= 10)
            ticks += unit * (_text[0] - '0');
        return ticks;
    }
    bool IsAtEnd() const { return _text.empty(); }
    bool HasFailed() const { return _hasFailed; }

private:
    // Reading goes on with a harmless 1 after a failure. `Parse` looks at the flag before it
    // builds the date and again at the end.
    int Fail() {
        _hasFailed = true;
        return 1;
    }

    std::string_view _text;
    bool _hasFailed = false;
};

}  // namespace

// The date must exist, which `Parse` checks before calling. The time is simply added, so hour 24
// gives the next midnight.
DateTime DateTime::FromCalendar(int year, int month, int day, int hour, int minute, int second,
                                DateKind kind) {
    auto date = std::chrono::year(year) / month / day;
    long long days = std::chrono::sys_days(date).time_since_epoch().count();
    return {
        EpochTicks + days * TicksPerDay + ((hour * 60LL + minute) * 60 + second) * TimeSpan::TicksPerSecond,
        kind};
}

DateTime DateTime::UtcNow() {
    // The replacement's result is returned as it is, including its kind.
    if (ClockOverride()) return ClockOverride()();
    auto now = std::chrono::system_clock::now().time_since_epoch();
    using Tick = std::chrono::duration<long long, std::ratio<1, TimeSpan::TicksPerSecond>>;
    return {EpochTicks + std::chrono::duration_cast<Tick>(now).count(), DateKind::Utc};
}

void DateTime::SetClock(std::function<DateTime()> utcNow) { ClockOverride() = std::move(utcNow); }

DateTime DateTime::ToLocal() const {
    if (Kind == DateKind::Local) return *this;
    return {(*this + LocalOffset(*this)).Ticks, DateKind::Local};
}

DateTime DateTime::ToUtc() const {
    if (Kind == DateKind::Utc) return *this;
    // The first lookup treats local time as UTC, so near a clock change its offset may be wrong. The second
    // lookup corrects that.
    TimeSpan offset = LocalOffset(*this);
    offset = LocalOffset(*this - offset);
    return {(*this - offset).Ticks, DateKind::Utc};
}

int DateTime::Year() const { return static_cast<int>(CalendarDay(*this).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(*this).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(*this).day())); }

DateTime DateTime::operator+(TimeSpan span) const {
    long long ticks = 0;
    // After an overflow `ticks` holds a wrapped value that the clamp would misjudge, so the
    // direction of the span picks the limit.
    if (__builtin_add_overflow(Ticks, span.Ticks, &ticks)) ticks = span.Ticks < 0 ? 0 : MaxTicks;
    return {std::clamp(ticks, 0LL, MaxTicks), Kind};
}

// Handles the pattern in runs of the same character, so "yyyy" is one field of four digits.
// Characters without a meaning, such as "-" and ":", are copied.
std::string DateTime::Format(std::string_view pattern) const {
    std::string text;
    for (std::size_t i = 0; i < pattern.size();) {
        char c = pattern[i];
        if (c == '\'') {
            // Without a closing quote, the rest of the pattern is copied.
            std::size_t end = std::min(pattern.find('\'', i + 1), pattern.size());
            text += pattern.substr(i + 1, end - i - 1);
            i = end + 1;
            continue;
        }
        std::size_t count = std::min(pattern.find_first_not_of(c, i), pattern.size()) - i;
        i += count;
        switch (c) {
            case 'y':
                // Only "yy" shortens the year: 2024 becomes "24".
                text += PadWithZeros(count == 2 ? Year() % 100 : Year(), count);
                break;
            case 'M':
                text += PadWithZeros(Month(), count);
                break;
            case 'd':
                text += PadWithZeros(Day(), count);
                break;
            case 'H':
                text += PadWithZeros(Hour(), count);
                break;
            case 'm':
                text += PadWithZeros(Minute(), count);
                break;
            case 's':
                text += PadWithZeros(Second(), count);
                break;
            case 'K':
                text += ZoneText(*this);
                break;
            case 'f':
            case 'F': {
                // Leading zeros count in a fraction: 50,000 ticks are "0050000", or 0.005 seconds,
                // and "fff" writes "005". More than seven letters still give seven digits.
                std::string fraction = PadWithZeros(Ticks % TimeSpan::TicksPerSecond, 7).substr(0, count);
                // "1200000" becomes "12". If all digits are zeros, nothing is found and the whole
                // fraction is erased.
                if (c == 'F') fraction.erase(fraction.find_last_not_of('0') + 1);
                // If no digits are left, the point before them goes too.
                if (fraction.empty() && text.ends_with('.')) text.pop_back();
                text += fraction;
                break;
            }
            default:
                text.append(count, c);
        }
    }
    return text;
}

std::string DateTime::ToText() const { return Format("yyyy-MM-dd'T'HH:mm:ss.FFFFFFFK"); }

// Accepts a date alone or with a time, whose seconds, fraction and zone may be left out. Without a
// zone the kind stays unspecified.
std::optional<DateTime> DateTime::Parse(std::string_view text) {
    DateReader reader(text);
    int year = reader.ReadNumber(4, 1, 9999);
    reader.Expect('-');
    int month = reader.ReadNumber(2, 1, 12);
    reader.Expect('-');
    int day = reader.ReadNumber(2, 1, 31);
    // `ReadNumber` allows day 31 in every month, so `ok` has to reject dates such as 30 February
    // before `FromCalendar` uses them.
    if (reader.HasFailed() || !(std::chrono::year(year) / month / day).ok()) return std::nullopt;
    DateTime date = FromCalendar(year, month, day);
    if (reader.IsAtEnd()) return date;

    if (!reader.Accept(' ')) reader.Expect('T');
    int hour = reader.ReadNumber(2, 0, 23);
    reader.Expect(':');
    int minute = reader.ReadNumber(2, 0, 59);
    int second = reader.Accept(':') ? reader.ReadNumber(2, 0, 59) : 0;
    date.Ticks += ((hour * 60LL + minute) * 60 + second) * TimeSpan::TicksPerSecond;
    if (reader.Accept('.')) date.Ticks += reader.ReadFraction();

    if (reader.Accept('Z')) {
        date.Kind = DateKind::Utc;
    } else if (bool isBehindUtc = reader.Accept('-'); isBehindUtc || reader.Accept('+')) {
        int hours = reader.ReadNumber(2, 0, 14);
        reader.Expect(':');
        TimeSpan offset = TimeSpan::Minutes(hours * 60 + reader.ReadNumber(2, 0, 59));
        // Local time is UTC plus the offset, so the offset is taken away: 14:00+02:00 is 12:00
        // UTC, and 14:00-05:00 is 19:00 UTC.
        date = date - (isBehindUtc ? -offset : offset);
        date.Kind = DateKind::Utc;
        // The written offset isn't kept. The moment is shown in the device's own zone, even for
        // "+00:00"; only "Z" gives the UTC kind.
        date = date.ToLocal();
    }
    // Text left over after the date makes it invalid.
    return reader.HasFailed() || !reader.IsAtEnd() ? std::nullopt : std::optional(date);
}

}  // namespace Engine
