/*
 * Shows the results of bonus rolls without deciding them: a column whose marker jumps about before
 * it stops on the given row, a reel that stops on the given skill, and a warning beside an icon of
 * the current vehicle. The column remembers the marker's row so that each jump goes elsewhere. The
 * reel takes its pictures in the order of BonusRolls::ListSkill, by which a skill is later found
 * again.
 */
#include "game/pvp/world_boss/ui/roll_widgets.h"

#include "engine/time/random.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/data/tables/skills.h"
#include "game/data/tables/vehicles.h"
#include "game/profile/player.h"
#include "game/pvp/world_boss/season/bonus_rolls.h"

namespace ZD {

static const engine::Registered<RollATKWB> registeredColumn;
static const engine::Registered<RollSkillWB> registeredReel;
static const engine::Registered<UIWarningRollSkillWB> registeredWarning;

// --- A column

void RollATKWB::Fields(engine::FieldList& f) {
  f("PanelSelect", PanelSelect)("_txtPecent", _txtPecent);
  f("_timeWait", _timeWait)("_posYStart", _posYStart)("_space", _space);
}

void RollATKWB::InitPercentBonus(const std::vector<int>& listPercentBonus, const char* localize) {
  // Goes by the number of labels, so the list must have at least as many percents, or at() throws.
  for (size_t row = 0; row < _txtPecent.size(); ++row) _txtPecent[row]->SetKey(localize, listPercentBonus.at(row));
}

void RollATKWB::PutMarker(int index) {
  _currentRandomCount = index;
  // An index outside the rows, such as the -1 from before a first roll, hides the marker.
  PanelSelect->SetActive(index >= 0 && index < std::ssize(_txtPecent));
  PanelSelect->transform.SetLocalPosition({0, GetPosYByIndex(index)});
}

void RollATKWB::ActivePanelSelect(int index) {
  constexpr engine::Color WHITE{1, 1, 1, 1}, YELLOW{1, 0.92156863f, 0.015686275f, 1};
  // Colours change only here and not in PutMarker, so while the marker jumps the labels keep the
  // colours of the former result.
  PutMarker(index);
  for (int row = 0; row < std::ssize(_txtPecent); ++row) _txtPecent[row]->color = row == index ? YELLOW : WHITE;
}

int RollATKWB::GetPosRandom() const {
  const int rows = static_cast<int>(_txtPecent.size()), row = engine::RandomInt(0, rows);
  // A draw that hits the present row is moved, so that the marker visibly jumps each time. From
  // row 3, a drawn 3 becomes 2; from row 0, which has none before it, another is drawn from row 1
  // up. This needs at least two rows.
  if (row != _currentRandomCount) return row;
  return row == 0 ? engine::RandomInt(1, rows) : row - 1;
}

// The jumps are only for show, as the result is known beforehand. They take 20 times _timeWait:
// with 0.1, two seconds.
engine::Routine RollATKWB::Rolling(int indexTarget) {
  constexpr int JUMPS = 20;
  for (int jump = 0; jump < JUMPS; ++jump) {
    PutMarker(GetPosRandom());
    co_await engine::Seconds(_timeWait);
  }
  ActivePanelSelect(indexTarget);
}

// --- A reel

static Symbol PictureOf(IDSkill skill) { return Tables::dataSkills->GetSkillInfo(skill).skillIcon; }

void RollSkillWB::Fields(engine::FieldList& f) {
  ColumnItemJackpot::Fields(f);
  f("resting", resting);
}

void RollSkillWB::InitSkill(std::optional<IDSkill> skill, const Symbol& empty) {
  std::vector<Symbol> pictures;
  // Must keep the order of the pool, because UpdateSkill passes a position in the pool as the
  // number of the picture.
  for (const IDSkill one : BonusRolls::ListSkill()) pictures.push_back(PictureOf(one));
  InitInfo(std::move(pictures));
  resting->SetImgReward(skill ? PictureOf(*skill) : empty);
}

void RollSkillWB::UpdateSkill(IDSkill skill) {
  const std::vector<IDSkill>& pool = BonusRolls::ListSkill();
  // The skill must be in the pool; for another one this would be the position after the last
  // picture.
  InitReward(static_cast<int>(std::ranges::find(pool, skill) - pool.begin()));
  ResetInfo();
}

// --- The warning

static void MoveToX(engine::Object& widget, float x) {
  widget.transform.SetPosition({x, widget.transform.Position().y, widget.transform.Position().z});
}

void UIWarningRollSkillWB::Fields(engine::FieldList& f) {
  f("_gIconTank", _gIconTank)("_gArrow", _gArrow)("_gNoti", _gNoti)("_gBtnClose", _gBtnClose)("_imgIcon", _imgIcon);
  f("ShowPopup", &UIWarningRollSkillWB::ShowPopup)("HidePopup", &UIWarningRollSkillWB::HidePopup);
}

void UIWarningRollSkillWB::ShowIcon(const engine::Vec3& pos) {
  // The icon's place also serves as memory: ShowPopup later takes the arrow's x from it, so
  // ShowIcon has to come first.
  MoveToX(*_gIconTank, pos.x - 0.4f);
  _imgIcon->picture = Player::Instance->GetCurrentTank()->GetBaseTank()->iconSprite;
  _gIconTank->SetActive(true);
}

void UIWarningRollSkillWB::ShowPopup() {
  MoveToX(*_gArrow, _gIconTank->transform.Position().x);
  // The text stays near the middle while the arrow keeps pointing at the icon: with the icon at
  // 2.1, the arrow stands at 2.1 and the text at 1.
  MoveToX(*_gNoti, std::clamp(_gArrow->transform.Position().x, -1.0f, 1.0f));
  SwitchPopup(true);
}

void UIWarningRollSkillWB::SwitchPopup(bool on) {
  // The icon is left out, so closing the popup keeps it on screen; HideAll takes away both.
  for (const auto& part : {_gNoti, _gArrow, _gBtnClose}) part->SetActive(on);
}

void UIWarningRollSkillWB::HideAll() {
  HidePopup();
  HideIcon();
}

}  // namespace ZD
