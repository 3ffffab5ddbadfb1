// What shows the bonus rolls on the world boss's play screen. A roll is paid and saved before any of them moves.
#pragma once

#include <optional>
#include <vector>

#include "engine/core/object.h"
#include "game/data/ids/skill_ids.h"
#include "game/events/jackpot/column_item_jackpot.h"

namespace engine {
class Label;
}

namespace ZD {

// A column of percents, over which a marker jumps.
class RollATKWB : public engine::Component {
 public:
  void InitPercentBonus(const std::vector<int>& listPercentBonus, const char* localize);
  void ActivePanelSelect(int index);  // none below 0
  engine::Routine Rolling(int indexTarget);

  void Fields(engine::FieldList& f) override;

 private:
  float GetPosYByIndex(int index) const { return _posYStart - _space * static_cast<float>(index); }
  int GetPosRandom() const;  // never the row that the marker is on
  void PutMarker(int index);

  engine::Ref<engine::Object> PanelSelect;
  std::vector<engine::Ref<engine::Label>> _txtPecent;  // from the top
  float _timeWait = 0.1f, _posYStart = 145, _space = 37;
  int _currentRandomCount = -1;
};

// The reel of one skill.
class RollSkillWB : public ColumnItemJackpot {
 public:
  void InitSkill(std::optional<IDSkill> skill, const Symbol& empty);  // once, at rest
  void UpdateSkill(IDSkill skill);                                    // before each turn

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<ItemJackpot> resting;  // the cell in the window before the first turn
};

// Marks a rolled skill that the vehicle has anyway, and says so when it is tapped.
class UIWarningRollSkillWB : public engine::Component {
 public:
  void ShowIcon(const engine::Vec3& pos);
  void HideIcon() { _gIconTank->SetActive(false); }
  void ShowPopup();
  void HidePopup() { SwitchPopup(false); }
  void HideAll();

  void Fields(engine::FieldList& f) override;

 private:
  void SwitchPopup(bool on);

  engine::Ref<engine::Object> _gIconTank, _gArrow, _gNoti, _gBtnClose;
  engine::Ref<engine::Image> _imgIcon;
};

}  // namespace ZD
