// The escort's part of the battle's screen: the truck's hit points, the time that is left, and a warning for who strays
// from it. Its operations do nothing where there is none.
#pragma once

#include "engine/core/component.h"
#include "engine/core/object.h"
#include "game/core/sole.h"

namespace engine {
class Label;
class Rect;
class Skeleton;
}  // namespace engine

namespace ZD {

class RadaEscort;

class PayloadUI : public engine::Component {
 public:
  static inline Sole<PayloadUI> Instance;

  static void Init(float maxHp);  // shows it
  static void UpdateHP(float hp);
  static void UpdateTime(int seconds);
  static void ShowWarning(bool isShown);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;

 private:
  void SetHP(float hp);
  void SetTime(int seconds);

  engine::Ref<engine::Label> txtTime, txtTimeOut, txtHP;
  engine::Ref<engine::Object> nTimeOut;       // counts the last seconds
  engine::Ref<engine::Rect> imgRed, imgBlue;  // the red one behind; each begins half its full width to the left
  engine::Ref<engine::Skeleton> animWarning;
  engine::Ref<RadaEscort> radaEscort;
  float HP = 0, RedHP = 0, MaxHP = 0;
  int time = -1;    // as last told
  float timer = 0;  // seconds left of the large number's pop
};

}  // namespace ZD
