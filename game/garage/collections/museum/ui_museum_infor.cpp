/*
 * Fills the window of a single relic, with its texts depending on whether the player owns it.
 * ShowRelic holds the part that the museum's shelves use as well, so a missing relic looks the
 * same in both places.
 */
#include "game/garage/collections/museum/ui_museum_infor.h"

#include "engine/render/text.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/garage/collections/museum/museum_item_owned_controller.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static void Sample() { Open<UIMuseumInfor>(Tables::dataMuseum->dataItemMuseum.at(2)); }
static const RegisteredWindow<UIMuseumInfor> registered{"UI/Museum/Relic", {.sample = Sample}};

void UIMuseumInfor::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("icon", icon)("txtName", txtName)("txtBuff", txtBuff)("txtDesc", txtDesc)("textFind", textFind);
}

// Works on the widgets it is given and on no window, so a caller needs no open UIMuseumInfor.
// Picture and colour are both set each time, so a reused widget keeps nothing of the relic before.
void UIMuseumInfor::ShowRelic(const DataItemMuseumElement& relic, engine::Image& icon, engine::Label& name) {
  const bool isOwned = MuseumItemOwnedController::Current().IsOwned(relic);
  icon.picture = relic.Icon;
  icon.color = isOwned ? engine::Color() : engine::Color{0.04f, 0.06f, 0.12f, 0.8f};
  name.SetText(isOwned ? relic.Name() : "???");
}

void UIMuseumInfor::Show(const DataItemMuseumElement& relic) {
  const bool isOwned = MuseumItemOwnedController::Current().IsOwned(relic);
  ShowRelic(relic, *icon, *txtName);
  // Comes after ShowRelic, which puts the relic's plain picture on the same image.
  icon->Show(relic.Icon.Path() + "@2");
  const std::string place = Translate("lbl_find_zone", relic.IndexZone());
  const auto ornament = [](const char* mark) { return "<color=#ffe28c50>" + engine::MarkupOf(mark) + "</color>"; };
  // Set as markup because the ornaments around the words carry a colour tag.
  textFind->SetMarkup(ornament(">") + (isOwned ? Translate("lbl_owned") : place) + ornament("<"));
  // The bonus is shown for missing relics too; only name and story are held back.
  txtBuff->SetText(relic.StatsBuff());
  txtDesc->SetText(isOwned ? relic.Desc() : Translate("lbl_item_secret"));
  // Set both ways, as the label keeps its alignment when the window is shown for another relic.
  txtDesc->align = isOwned ? engine::EAlign::TopLeft : engine::EAlign::Center;
  UIBase::Show();
}

}  // namespace ZD
