#include "game/captains/ui/ui_popup_new_captain.h"

#include "engine/anim/skeleton.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "game/captains/info_captain.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/tables/skill_tables.h"
#include "game/captains/ui/captain_looks.h"
#include "game/ui/openers.h"
#include "game/ui/window.h"

namespace ZD {

static void SampleCaptain() { Open<UIPopupNewCaptain>(ECaptain::Leska_Drom); }
static void SampleSkin() { PresentNew({ECaptain::Ulla_Brenk, ESkinCaptain::Skin_2}); }
static const RegisteredWindow<UIPopupNewCaptain> registeredCaptain{"UI/Captain/UI Popup New Captain",
                                                                   {.sample = SampleCaptain}};
static const RegisteredWindow<UIPopupNewSkinCaptain> registeredSkin{"UI/Captain/UI Popup New Skin Captain",
                                                                    {.sample = SampleSkin}};

static const Binding newCaptain{Openers::ShowUINewCaptain, [](ECaptain captain) { Open<UIPopupNewCaptain>(captain); }};
static const Binding newSkin{Openers::ShowUIReceiveSkinCaptain, [](ECaptain captain, ESkinCaptain skin) {
                               PresentNew({captain, skin});
                             }};

void PresentNew(const CaptainWare& ware) {
  if (ware.kind == CaptainWare::EKind::Captain)
    Open<UIPopupNewCaptain>(ware.captain);
  else
    Open<UIPopupNewSkinCaptain>(ware);
}

void UIPopupNewWare::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("spineCaptain", spineCaptain)("lbCaptainName", lbCaptainName)("particleFireWork", particleFireWork);
  f("soundFireWorkBorn", soundFireWorkBorn)("soundOpen", soundOpen);
}

void UIPopupNewWare::Show(const CaptainWare& ware) {
  UIBase::Show();
  ShowWare(*spineCaptain, ware);
  // A captain's figure stands on its place, a vehicle lies around it.
  if (ware.kind == CaptainWare::EKind::SkinTank) spineCaptain->object.Need<engine::Rect>().SetPosition({});
  lbCaptainName->SetText(ware.Name());
  Run(Celebrate());
}

engine::Routine UIPopupNewWare::Celebrate() {
  SoundManager::PlaySoundFx(soundOpen);
  co_await engine::NextFrame();
  SoundManager::PlaySoundFx(soundFireWorkBorn);
  particleFireWork->SetActive(true);
}

void UIPopupNewCaptain::Fields(engine::FieldList& f) {
  UIPopupNewWare::Fields(f);
  f("labelDesc", labelDesc)("labelLevels", labelLevels);
  f("iconSkill", iconSkill)("lbSkillName", lbSkillName)("lbSkillLevel", lbSkillLevel);
}

void UIPopupNewCaptain::Show(ECaptain captain) {
  const InfoCaptain info = InfoCaptain::AtStart(captain);
  labelDesc->SetText(info.Base().Desc());
  labelLevels->SetKey("txt_new_captain_levels", 1, info.GetMaxLevel());
  iconSkill->picture = info.Base().Skill().iconSkill;
  lbSkillName->SetText(info.Base().Skill().Name());
  lbSkillLevel->SetText(LevelText(1, info.GetMaxSkillLevel()));
  UIPopupNewWare::Show(CaptainWare(captain));
}

void UIPopupNewSkinCaptain::Fields(engine::FieldList& f) {
  UIPopupNewWare::Fields(f);
  f("lbAttribute", lbAttribute);
}

void UIPopupNewSkinCaptain::Show(const CaptainWare& skin) {
  lbAttribute->SetText(skin.StatsBuff());
  UIPopupNewWare::Show(skin);
}

}  // namespace ZD
