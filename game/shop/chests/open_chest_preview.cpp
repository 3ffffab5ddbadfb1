/*
 * Plays the reveal of one piece of equipment as a coroutine. The icon grows while it moves from a
 * given point to its local origin, and then the rarity effect and the texts are set and the
 * details fade in. ShowData calls Show itself, so the same card can be used again for the next
 * piece without being closed.
 */
#include "game/shop/chests/open_chest_preview.h"

#include "engine/core/object.h"
#include "engine/time/tween.h"
#include "engine/ui/group.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/amount_text.h"
#include "game/data/items/substat_texts.h"
#include "game/profile/inventory/equipment_resource.h"
#include "game/ui/rewards/ui_resource_item.h"

namespace ZD {

using engine::Format;
using engine::Translate;

static const engine::Registered<OpenChestPreview> registered;

static std::string Description(const EquipmentResource& item) {
  std::string text = Format("{0}: {1}\n", Translate("title_max_upgrade_level"), item.MaxLevel());
  text += Format("{0}: {1}", item.Prefix_MainStats(), AmountText(item.GetStats(), "#,0.#"));
  std::string substats;
  // A sub-stat without a text is skipped. Each kept line brings its own leading line break, so the
  // heading's colon can stand directly before the list.
  for (const std::string& substat : item.GetDataSubStats())
    if (const std::string line = SubstatsHelper::GetLocalizationSubstats(substat); !line.empty())
      substats += "\n" + line;
  return substats.empty() ? text : Format("{0}\n\n{1}:{2}", text, Translate("lb_attribute"), substats);
}

void OpenChestPreview::Fields(engine::FieldList& f) {
  f("detail", detail)("txtName", txtName)("txtRare", txtRare)("txtDesc", txtDesc)("infor", infor)("goEffect", goEffect);
  f("goEffectItemTrail", goEffectItemTrail)("rays", rays);
}

void OpenChestPreview::Show(bool isShown) {
  goEffect->SetActive(false);
  object.SetActive(isShown);
}

// The item is taken by value, so the routine keeps it alive over its waits.
engine::Routine OpenChestPreview::ShowData(std::shared_ptr<EquipmentResource> item, engine::Vec2 from) {
  constexpr float FLIGHT = 0.3f, FADE = 0.2f;
  const engine::Color color = GameManager::Instance->GetRarity(item->Rarity);
  Show(true);
  // The labels still hold the previous item's texts here; they are replaced before the fade makes
  // them visible.
  detail->alpha = 0;
  infor->ResetData();
  infor->transform.SetPosition(from);
  infor->transform.SetScale(0);
  goEffectItemTrail->SetActive(true);
  // Not awaited, so it runs together with the move of the same length.
  engine::ScaleTo(infor->transform, 1, FLIGHT).InRealTime();
  co_await engine::MoveLocalTo(infor->transform, {}, FLIGHT).InRealTime();

  const bool isPrize = item->Rarity >= ERarity::Epic;
  rays->color = color;
  goEffect->transform.SetScale(isPrize ? 1.7f : 1);
  goEffect->SetActive(true);
  infor->InitFound(*item);
  // Not awaited either: for a prize it lasts 0.4 s and outlives the 0.2 s fade.
  engine::PunchScale(infor->transform, isPrize ? 0.8f : 0.3f, isPrize ? 2 * FADE : FADE).InRealTime();
  if (isPrize) SoundManager::PlaySoundFx("sounds/shop/fanfare");
  txtName->SetText(item->Name());
  txtRare->SetKey("rarity_" + std::string(engine::NameOf(item->Rarity)));
  txtName->style.color = txtRare->style.color = color;
  txtDesc->SetMarkup(Description(*item));
  co_await engine::FadeTo(*detail, 1, FADE).InRealTime();
  goEffectItemTrail->SetActive(false);
}

}  // namespace ZD
