// Where timed buffs show: icons at home, the panel that they open, and a row in battles. A buff has an element for
// each, below the three bases; the model is coin_bonus_icons.cpp.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace engine {
class Label;
}

namespace ZD {

class UIInfoBuffPanel;

// --- Elements. MinusTime comes each second, and Init again with each login.

class BuffIcon : public engine::Component {
 public:
  virtual void Init() = 0;
  virtual void MinusTime() = 0;
  virtual void Dispose() = 0;
};

class BaseIconBuff : public BuffIcon {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  engine::Ref<engine::Label> lbValueTime;
  engine::Ref<engine::Object> objectItemBuff;  // shows while the buff runs
};

class BaseInfoItemBuff : public engine::Component {
 public:
  virtual bool IsActive() const = 0;
  virtual void Init(UIInfoBuffPanel& panel) = 0;
  virtual void MinusTime() = 0;
  virtual void Dispose() = 0;
  void Fields(engine::FieldList& f) override;

 protected:
  void SetTitle(std::string_view text);
  void SetDesc(std::string_view text);

 private:
  engine::Ref<engine::Label> lbTitle, lbDesc;
};

class BaseIconBuffCampaign : public BuffIcon {
 public:
  void Fields(engine::FieldList& f) override;

 protected:
  engine::Ref<engine::Label> lbTiming;
};

// --- What holds them

// Drives its icons by the game's clock while it shows.
class BuffIcons : public engine::Component {
 public:
  void OnEnabled() override;
  void OnDisabled() override;

 protected:
  virtual bool IsClockReady() const = 0;
  std::vector<engine::Ref<BuffIcon>> icons;

 private:
  void InitIcons();
  void Tick();
  bool isLoadDataSuccess = false;
};

class UIRegionDisplayBuff : public BuffIcons {
 public:
  void ShowUIInfo();
  void Fields(engine::FieldList& f) override;

 private:
  bool IsClockReady() const override;
  engine::Ref<UIInfoBuffPanel> UIInfoBuff;
};

class UIManageIconBuffCampaign : public BuffIcons {
 public:
  void Fields(engine::FieldList& f) override;

 private:
  bool IsClockReady() const override;
};

// Lists the buffs that run, and closes when the last has ended.
class UIInfoBuffPanel : public engine::Component {
 public:
  void Show();
  void RefreshUI();
  void ClosePanel() { object.SetActive(false); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  bool HasBuff() const;
  void Tick();

  engine::Ref<engine::Object> titleNoBuff;
  std::vector<engine::Ref<BaseInfoItemBuff>> lstItem;
  bool isShown = false;
};

}  // namespace ZD
