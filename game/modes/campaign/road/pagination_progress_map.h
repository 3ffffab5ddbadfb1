// The strip of stamps below the campaign's map, one for each zone. It follows the pages, and a tap turns to one.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/time/tween.h"

namespace engine {
class Pages;
class Scroll;
class Toggle;
}  // namespace engine

namespace ZD {

// One of its stamps.
class ToogleProgressionMap : public engine::Component {
 public:
  void ShowZone(int zoneIndex);
  void Fields(engine::FieldList& f) override;

 private:
  void ActionActive();

  engine::Ref<engine::Object> gActive, picture;
};

class PaginationProgressMap : public engine::Component {
 public:
  void Init();  // once the pages are there
  int CurrentPage() const;
  void GoToScreen(int page);

  void Fields(engine::FieldList& f) override;

 private:
  void SetToggleGraphics(int page);
  void ToggleClick(bool isOn);
  void CheckPosition(int page);

  engine::Ref<engine::Pages> scrollSnap;
  engine::Ref<engine::Scroll> scroll;
  engine::Ref<engine::Object> stamp;  // their template
  std::vector<engine::Ref<engine::Toggle>> m_PaginationChildren;
  engine::Tween move;
};

}  // namespace ZD
