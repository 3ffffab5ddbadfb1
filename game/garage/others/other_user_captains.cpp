/*
 * Fills the captains' tab of another player's profile: the figure of the captain in use, then a
 * grid with one cell for each captain and empty cells to round it off. A tapped cell opens a
 * window with that captain's numbers and skill. The data comes in as InfoCaptainShow, and InfoOf
 * turns it into the InfoCaptain that the game's own tables and formulas work with, so nothing is
 * looked up in the viewer's inventory.
 */
#include "game/garage/others/other_user_captains.h"

#include <algorithm>

#include "engine/anim/skeleton.h"
#include "engine/core/world.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/tables/captain_skins.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/tables/skill_tables.h"
#include "game/captains/ui/captain_looks.h"
#include "game/captains/ui/ui_upgrade_skill_captain.h"
#include "game/core/utils/amount_text.h"
#include "game/ui/widgets/children.h"
#include "game/ui/window.h"

namespace ZD {

// Skin and use have no place in InfoCaptain, so callers take those two from the shown value
// itself.
static InfoCaptain InfoOf(const InfoCaptainShow& shown) {
  return {shown.idCap, ERankCaptain{shown.rankCap}, shown.levelCap, shown.levelSkill};
}

// One of another player's captains from near.
class UIPopupInfoCaptainOther : public UIBase {
 public:
  void Show(const InfoCaptainShow& shown) {
    UIBase::Show();
    const InfoCaptain info = InfoOf(shown);
    nameCaptain->SetText(info.Base().Name());
    ShowCaptain(*skeletonGraphic, shown.idCap, shown.idSkin);
    ShowRank(*IconRankCap, info.IDRank);
    ShowNumbers(info);
    LoadCaptainSkill(info);
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("skeletonGraphic", skeletonGraphic)("IconRankCap", IconRankCap)("nameCaptain", nameCaptain)("lblevel", lblevel);
    f("bgFillLevel", bgFillLevel)("lbATK", lbATK)("lbHP", lbHP)("iconSkill", iconSkill)("nameSkill", nameSkill);
    f("levelSkill", levelSkill)("rankLine", rankLine)("lstInfoAttributeSkill", lstInfoAttributeSkill);
  }

 private:
  void ShowNumbers(const InfoCaptain& info) {
    const BaseCaptainCharacter& base = info.Base();
    const int level = info.LevelCaptain;
    lblevel->SetText(engine::Format("{0}/{1}", level, info.GetMaxLevel()));
    // Both sides are made float first, as whole numbers would divide to 0 below the highest level:
    // 10 of 20 fills 0.5 of the bar.
    bgFillLevel->SetValue(static_cast<float>(level) / static_cast<float>(info.GetMaxLevel()));
    // Attack is the sum of three parts: the captain's base, what the level adds and what the rank
    // adds. Health below is made up the same way.
    lbATK->SetText(AmountText(base.baseAtk + base.GetTotalAtk(level) + base.GetTotalAtkFollowRank(info.IDRank)));
    lbHP->SetText(AmountText(base.baseHp + base.GetTotalHp(level) + base.GetTotalHpFollowRank(info.IDRank)));
  }

  void LoadCaptainSkill(const InfoCaptain& info) {
    const SkillCaptainStats& skill = info.Base().Skill();
    nameSkill->SetText(skill.Name());
    iconSkill->picture = skill.iconSkill;
    // The skill's limit depends on the captain's rank, so a higher rank shows a higher second
    // number wherever the skill's table grants one.
    levelSkill->SetText(LevelText(info.LevelSkill, skill.GetLevelFinishRank(info.IDRank)));
    // The window may be filled again for another captain, and without this the new lines would be
    // added below the old ones.
    DestroyChildren(*lstInfoAttributeSkill);
    // Each rank that the skill names gets a copy of rankLine, including ranks this captain hasn't
    // reached; the line is told the captain, so it can tell them apart.
    for (ERankCaptain rank : skill.GetAllRankSkill())
      object.world.Copy(*rankLine, lstInfoAttributeSkill.Get()).Need<InfoAttributeSkill>().Active(&info, rank, skill);
  }

  engine::Ref<engine::Skeleton> skeletonGraphic;
  engine::Ref<engine::Image> IconRankCap, iconSkill;
  engine::Ref<engine::Label> nameCaptain, lblevel, lbATK, lbHP, nameSkill, levelSkill;
  engine::Ref<engine::Slider> bgFillLevel;
  engine::Ref<engine::Object> rankLine, lstInfoAttributeSkill;
};

// A cell of the grid.
class CaptainElementLoadInfor : public engine::Component {
 public:
  void InitData(const InfoCaptainShow& shown) {
    // A copy is kept because the tap comes long after LoadDataContext has returned, when the
    // caller's list may be gone.
    currentCapInfo = shown;
    const InfoCaptain info = InfoOf(shown);
    EquipThis->SetActive(shown.isInUse);
    ShowRank(*IconClass, info.IDRank);
    IconCap->picture = Tables::dataCaptainSkin->GetSprite(shown.idCap, shown.idSkin);
    levelCap->SetKey("lb_level_of", shown.levelCap, info.Rank().maxLevelInRank);
  }

  void Fields(engine::FieldList& f) override {
    f("EquipThis", EquipThis)("IconClass", IconClass)("IconCap", IconCap)("levelCap", levelCap);
    // Bound by name for the cell's button; nothing in the code here calls it directly.
    f("ShowDataCap", &CaptainElementLoadInfor::ShowDataCap);
  }

 private:
  void ShowDataCap() { Open<UIPopupInfoCaptainOther>(currentCapInfo); }

  engine::Ref<engine::Object> EquipThis;
  engine::Ref<engine::Image> IconClass, IconCap;
  engine::Ref<engine::Label> levelCap;
  InfoCaptainShow currentCapInfo;
};

// Opens the window with a made-up captain of rank 2, level 18 and skill level 2. Skin and use are
// left at their defaults.
static void Sample() { Open<UIPopupInfoCaptainOther>(InfoCaptainShow{ECaptain::Oren_Talvik, 2, 18, 2}); }

static const RegisteredWindow<UIPopupInfoCaptainOther> registeredWindow{"UI/UI NEW/UI Other User Captain Info",
                                                                        {.sample = Sample}};
static const engine::Registered<CaptainElementLoadInfor> registeredCell;
static const engine::Registered<OtherUserCaptainsTab> registeredTab;

void OtherUserCaptainsTab::Fields(engine::FieldList& f) {
  f("captainCell", captainCell)("emptyCell", emptyCell)("viewContentCapTain", viewContentCapTain);
  f("skeletonGraphicCaptain", skeletonGraphicCaptain)("nameCaptain", nameCaptain);
}

void OtherUserCaptainsTab::LoadDataContext(const std::vector<InfoCaptainShow>& captains) {
  // At most one captain is taken as riding along, the first one marked. The pointer reaches into
  // the caller's list and is used only during this call.
  const auto inUse = std::ranges::find_if(captains, &InfoCaptainShow::isInUse);
  RefreshViewCaptain(inUse == captains.end() ? nullptr : &*inUse);
  DestroyChildren(*viewContentCapTain);
  // Cells keep the order of the list; any sorting has to be done before.
  for (const InfoCaptainShow& captain : captains)
    object.world.Copy(*captainCell, viewContentCapTain.Get()).Need<CaptainElementLoadInfor>().InitData(captain);
  // Fills up to at least 8 cells and to full rows of 4: no captains give 8 empty cells, 5 give 3,
  // 8 give none and 9 give 3, which makes 12.
  for (size_t cells = captains.size(); cells < 8 || cells % 4 != 0; ++cells)
    object.world.Copy(*emptyCell, viewContentCapTain.Get());
}

// Null means that nobody rides along: the figure is hidden and a text takes the place of the name.
// Otherwise the figure is switched on again first, as an earlier profile may have hidden it.
void OtherUserCaptainsTab::RefreshViewCaptain(const InfoCaptainShow* inUse) {
  skeletonGraphicCaptain->object.SetActive(inUse != nullptr);
  if (!inUse) return nameCaptain->SetKey("profile_no_captain");
  nameCaptain->SetText(CaptainInventory::GetBaseCaptain(inUse->idCap).Name());
  ShowCaptain(*skeletonGraphicCaptain, inUse->idCap, inUse->idSkin);
}

}  // namespace ZD
