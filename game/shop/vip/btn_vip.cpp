// The way to the VIP screen, with the player's badge: on the shop's page, and for testers on the first page too. While
// it is seen it tells of a new level.
#include "engine/ui/image.h"
#include "game/core/game_manager.h"
#include "game/shop/vip/data_vip.h"
#include "game/shop/vip/ui_vip.h"
#include "game/shop/vip/vip_controller.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/notify_dot.h"
#include "game/ui/window.h"

namespace ZD {

class BtnVip : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("gNoti", gNoti)("imgIcon", imgIcon)("OnClick", &BtnVip::OnClick); }

  void OnCreated() override {
    VipController::Current().ActionChangeVipLevel.Add(this, &BtnVip::InitIcon);
    VipController::Current().ActionActiveNoti.Add(&*gNoti, &NotifyDot::Set);
  }

  void OnEnabled() override {
    InitIcon();
    VipController::Current().CheckActiveNoti();
  }

  // Not over the chest or the rewards that came with the points.
  void OnFrame() override {
    if (!VipController::Current().IsCanShowPoupLevelUpVip) return;
    const std::vector<UIBase*> popups = UIManager::Current()->OpenPopups();
    if (popups.empty() || popups.back() == FindOpen<UIVip>()) UIVipUp::OpenIfAllowed();
  }

 private:
  void InitIcon() { imgIcon->picture = Tables::dataVip->GetSpriteVipIcon(VipController::GetVip()); }

  void OnClick() {
    if (!VipController::Current().IsLoadedData()) return ToastManager::ShowKey("lb_check_network");
    Open<UIVip>();
  }

  engine::Ref<NotifyDot> gNoti;
  engine::Ref<engine::Image> imgIcon;
};

static const engine::Registered<BtnVip> registered;
static const HomeEntry entry{{.name = "Vip",
                              .place = EHomePlace::Header,
                              .order = 30,
                              .isShown = GameManager::IsTesterVarlok,
                              .look = "Shop/Vip/Button"}};

}  // namespace ZD
