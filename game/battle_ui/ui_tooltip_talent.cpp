#include "game/battle_ui/ui_tooltip_talent.h"

#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "engine/ui/label.h"

namespace ZD {

static const engine::Registered<UITooltipTalent> registered;

void UITooltipTalent::Fields(engine::FieldList& f) { f("txtContent", txtContent); }

void UITooltipTalent::ShowTooltip(bool isShow, engine::Vec2 pos, std::string_view content) {
  engine::KillTweens(object);
  txtContent->SetMarkup(isShow ? content : "");
  if (isShow) {
    transform.SetLocalScale({0, 1, 1});
    transform.SetPosition({pos.x, pos.y - 0.5f});
  }
  ScaleXTo(transform, isShow ? 1 : 0, 0.2f).InRealTime();
}

}  // namespace ZD
