// The clock was once a year ahead, as after a mistake or a try to get the gifts of many days.
#include <regex>

#include "engine/store/test_folder.h"
#include "game/app/test_online.h"
#include "game/rewards/login/daily_login_controller.h"
#include "game/rewards/wheel/lucky_wheel_controller.h"
#include "game/shop/daily/daily_pack_controller.h"
#include "game/shop/daily/pack_tables.h"

namespace ZD {
namespace {

// Lets a day and 120 frames go by first, so that waits are renewed by the corrected clock, then
// searches all that is saved for moments more than 31 days after the server's time. A wait begun
// in December 2027 would show up here as nearly a year off.
void ExpectNoneFarOff(OnlineApp& app) {
  app.Skip(engine::TimeSpan(1, 0, 0));
  app.world.Frames(120);
  const int64_t latest = (app.server.Now() + engine::TimeSpan(31, 0, 0)).UnixSeconds();
  // Matches a JSON field whose name contains next or end and whose value has ten digits, as Unix
  // seconds have in these years. Group 1 is the name for the message, group 2 the moment.
  const std::regex moment(R"("(\w*(?:[Nn]ext|[Ee]nd)\w*)\":(\d{10})\b)");
  for (const std::string& key : app.store.Keys()) {
    const std::string text = app.store.GetText(key);
    for (std::sregex_iterator found(text.begin(), text.end(), moment), end; found != end; ++found)
      EXPECT_LE(std::stoll((*found)[2]), latest) << key << " " << (*found)[1];
    // These keys hold the bare number, without a field name that the pattern could find.
    if (key.find("NEXT") != std::string::npos) EXPECT_LE(app.store.GetLong(key), latest) << key;
  }
  EXPECT_EQ(app.store.GetText("PREF_DICE_EVENT").find("2027"), std::string::npos);
}

TEST(ClockOnceAhead, HoldsUpNoDayAndNoWait) {
  const engine::TestDataFolder folder;
  TestServer server({2027, 12, 1, 12});  // while the seasonal event is open
  {
    OnlineApp app(server, {.save = {{"PREF_USER_INFO_MAX_ZONE", 12}}});
    EXPECT_FALSE(LuckyWheelController::Current().Spin(0, false).empty());
    DailyPackController& packs = DailyPackController::Current();
    EXPECT_FALSE(packs.ClaimSupport(packs.Pack(EDailyPackType::SUPPORT)).empty());
  }
  server.SetTime({2026, 12, 1, 12});
  int days = 0;
  {
    OnlineApp app(server);
    // Read before the check below, which moves on by a day.
    days = DailyLoginController::Current().RealityDayLogin();
    ExpectNoneFarOff(app);
  }
  server.SetTime({2026, 12, 2, 12});
  OnlineApp app(server);
  EXPECT_EQ(DailyLoginController::Current().RealityDayLogin(), days + 1);
  ExpectNoneFarOff(app);
}

}  // namespace
}  // namespace ZD
