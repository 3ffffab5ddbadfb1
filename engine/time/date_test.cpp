/*
 * Checks dates in a fixed time zone: their saved seconds, calendar steps, texts, records and the
 * clock behind the present. The zone is seven hours ahead of UTC, so a mix-up of local time and
 * UTC shows as a wrong hour.
 */
#include "engine/time/date.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

#include "engine/core/fields.h"
#include "engine/core/test_complaints.h"
#include "engine/core/world.h"

namespace engine {
namespace {

// Runs in the time zone of Bangkok, seven hours ahead.
class DateTest : public testing::Test {
 protected:
  // In a TZ text the sign counts westwards, so -7 is seven hours east of Greenwich.
  DateTest() { SetZone("ICT-7"); }
  ~DateTest() override { SetZone("UTC0"); }
  static void SetZone(const char* zone) {
    setenv("TZ", zone, 1);
    // Makes the C library take up the changed TZ, on which ToLocal depends.
    tzset();
  }
};

TEST_F(DateTest, IsSavedAsWholeSeconds) {
  EXPECT_EQ(Date::FromUnix(0), Date(1970, 1, 1));
  // The last two are the first second of year 1 and the last of year 9999, the edges of the clamp
  // in FromUnix.
  for (int64_t seconds : {1688418307LL, -1LL, -62135596800LL, 253402300799LL})
    EXPECT_EQ(Date::FromUnix(seconds).UnixSeconds(), seconds);
  EXPECT_EQ((Date(1970, 1, 1) + TimeSpan::FromSeconds(0.999)).UnixSeconds(), 0);
  // Half a second before 1970 is also cut to 0, not to -1.
  EXPECT_EQ((Date(1970, 1, 1) - TimeSpan::FromSeconds(0.5)).UnixSeconds(), 0);
  EXPECT_EQ(Date::FromUnix(INT64_MAX).Year(), 9999);
  EXPECT_EQ((Date() - TimeSpan(1, 0, 0)), Date());
}

TEST_F(DateTest, KnowsItsDay) {
  const Date leap = Date(2024, 2, 28, 21, 5, 7);
  EXPECT_EQ(leap.NextMidnight(), Date(2024, 2, 29));
  EXPECT_EQ(leap.NextMidnight().NextMidnight(), Date(2024, 3, 1));
  EXPECT_EQ(leap.Midnight().NextMidnight(), leap.NextMidnight());
  EXPECT_EQ(leap.Day(), 28);
  EXPECT_EQ(leap.Hour(), 21);
  // From 21:05:07 to midnight are 2:54:53, and each part carries the minus sign.
  const TimeSpan rest = leap - leap.NextMidnight();
  EXPECT_EQ(rest.Hours(), -2);
  EXPECT_EQ(rest.Minutes(), -54);
  EXPECT_EQ(rest.Seconds(), -53);
}

TEST_F(DateTest, ReadsWhatItWritesAndWhatServersWrite) {
  const Date evening(2023, 7, 3, 21, 5, 7);
  EXPECT_EQ(DateText(evening), "7/3/2023 9:05:07 PM");
  EXPECT_EQ(DateText(Date(2023, 12, 13)), "12/13/2023 12:00:00 AM");
  EXPECT_EQ(IsoText(evening + TimeSpan::FromSeconds(0.25)), "2023-07-03T21:05:07.25");

  // The cases with a zone meet at 14:05:07 UTC, which is 21:05:07 here; those without one are not
  // shifted. An empty date means that the text must be refused.
  struct {
    const char* text;
    std::optional<Date> date;
  } const CASES[] = {
      {"7/3/2023 9:05:07 PM", evening},
      {" 07/03/2023 21:05:07 ", evening},
      {"7/3/2023 12:05 am", Date(2023, 7, 3, 0, 5)},
      {"7/3/2023", Date(2023, 7, 3)},
      {"2023-07-03T21:05:07", evening},
      {"2023-07-03 21:05:07.2500000", evening + TimeSpan::FromSeconds(0.25)},
      {"2023-07-03T14:05:07Z", evening},
      {"2023-07-03T16:05:07+02:00", evening},
      {"2/29/2023", {}},
      {"7/3/2023 24:00:00", {}},
      {"7/3/2023 13:00 PM", {}},
      {"7/3/2023 9:05:07 PM or so", {}},
      {"7/3/23", {}},
      {"tomorrow", {}},
      {"", {}},
  };
  for (const auto& c : CASES) EXPECT_EQ(ParseDate(c.text), c.date) << c.text;
}

TEST_F(DateTest, IsKeptInRecordsAsUtc) {
  // The complaint is due for "soon" below, which must also leave the earlier value in place.
  ExpectComplaint("expected a date");
  struct Season {
    Date end;
    void Fields(FieldList& f) { f("end", end); }
  } season{Date(2023, 7, 3, 21)}, read;
  EXPECT_EQ(ToJson(season), R"({"end":"2023-07-03T21:00:00Z"})");
  FromJson(ToJson(season), read);
  EXPECT_EQ(read.end, season.end);
  FromJson(R"({"end":"soon"})", read);
  EXPECT_EQ(read.end, season.end);
}

TEST_F(DateTest, OfNowIsSetRightOnceByAServer) {
  World world;
  const ClockSetTo today(Date(2024, 1, 1, 23, 59, 50));
  // This sets an alignment of 8 seconds, and the second call must not replace it.
  AlignClock(Date(2024, 1, 1, 23, 59, 58));
  AlignClock(Date(1999, 1, 1));
  world.Frame(3);
  // 23:59:50 plus 8 seconds of alignment and 3 of the frame is one second past midnight. The
  // device's clock has only the 3.
  EXPECT_EQ(UtcNow(), Date(2024, 1, 2, 0, 0, 1));
  EXPECT_EQ(LocalNow(), Date(2024, 1, 2, 7, 0, 1));
  EXPECT_EQ(DeviceUtcNow(), Date(2024, 1, 1, 23, 59, 53));
}

}  // namespace
}  // namespace engine
