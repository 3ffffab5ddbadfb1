// The chosen page of the encyclopedia: picture, name, what is known of it, and how far its quest is.
#pragma once

#include <string>

#include "engine/core/component.h"

namespace engine {
class Button;
class Label;
}  // namespace engine

namespace ZD {

class NotifyDot;
class UnitPortrait;
struct InforBase;

// What hasn't been met is a dark shape.
void ShowPortrait(UnitPortrait& portrait, const InforBase* page, bool isSeen = true);

class InforEnemyAreaView : public engine::Component {
 public:
  void SetView(const InforBase* newPage);  // none for an empty cell

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void Draw();
  bool HasQuest() const;
  std::string QuestLine() const;
  void ShowPopupInfor();

  const InforBase* page = nullptr;
  engine::Ref<engine::Label> TxtName, TxtZone, Desc, Quest;
  engine::Ref<engine::Button> questButton;
  engine::Ref<UnitPortrait> Icon;
  engine::Ref<NotifyDot> NotiIcon;
};

}  // namespace ZD
