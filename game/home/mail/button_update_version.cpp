// The button that shows while there is a newer version of the game, and the gift for having fetched one.
#include "game/data/config/pembrin_config.h"
#include "game/online/client/login_notices.h"
#include "game/online/mail/mail_controller.h"
#include "game/ui/home/arrival.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

namespace {

class ButtonUpdateVersion {
 public:
  explicit ButtonUpdateVersion(engine::World&) {}
  static ButtonUpdateVersion& Current() { return engine::World::Current().Part<ButtonUpdateVersion>(); }

  // The answer counts also when the player has left home by then: its gift comes only once. It brings the gifts
  // of mails and codes too, if their own answers were lost.
  static void InitInfo() { MailController::Current().CheckUpdateNewVersion(EventUpdateNewVersion); }
  static bool IsShown() { return Current().newest > PembrinConfig::versionCode; }

 private:
  static void EventUpdateNewVersion(const ResponeUpdateVersion& info) {
    Current().newest = info.version;
    if (!info.isUpdated) return;
    const PackageList gifts = RewardsOf(TakeNewGifts(info.gifts));
    if (!gifts.empty()) Utils::ReceiveAndShowRewardBasePackage(gifts, PlacementLog::UpdateVersion);
  }

  int newest = 0;
};

const HomeStep check{EHomeStep::CheckUpdateVersion, ButtonUpdateVersion::InitInfo};
const HomeEntry entry{{.name = "Update",
                       .place = EHomePlace::Header,
                       .order = 50,
                       .icon = "home/update",
                       .title = "btn_update_version",
                       .open = LoginNotices::ShowPopuprecommendUpdate,
                       .isShown = ButtonUpdateVersion::IsShown}};

}  // namespace

}  // namespace ZD
