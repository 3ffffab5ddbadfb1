// The puzzle of the circus: three boxes light up as they are hit, and must do so in the order that a board shows.
#pragma once

#include <vector>

#include "engine/time/routine.h"
#include "game/units/set_pieces/unit_decore.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

// It counts hits, and never breaks.
class CircusBoxPuzzle : public UnitDecore {
 public:
  engine::Ref<engine::Object> iconInBoard;
  engine::Ref<engine::SpriteRenderer> lightnessRenderer;
  engine::Ref<engine::Animator> Anim;
  int hitCheck = 15;                              // hits to its full light
  float timeBeforeReturn = 2, maxTimeRecord = 3;  // until it begins to go dark, and how long that takes
  bool maxLight = false;

  void RemoveHit();  // it goes dark, unless it is at that already

  using UnitDecore::TakeDamage;
  void TakeDamage(float value, bool needCalculateReduceDamage = true) override;
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Drain();
  void ShowHits();
  void SetLit(bool lit);

  int hits = 0;
  engine::RoutineHandle drain;
};

class CircusBoxController : public engine::Component {
 public:
  std::vector<engine::Ref<CircusBoxPuzzle>> box;                      // in their order
  std::vector<engine::Ref<engine::Object>> pointInBroad, lightFight;  // the place on the board and the lamp of each
  bool tutorial = false;
  std::vector<engine::Ref<engine::Object>> listArrow;  // one along the board, then one over each box
  engine::Ref<engine::Object> EffectRight;
  float fxScale = 0.3f;
  engine::Event<> OnActive;  // in every frame, once it is solved

  bool active = false;
  int NumActive = 0;  // boxes accepted

  void LoadEntity();
  void RightCase();
  void FaildCase();

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  void Watch(int turn);
  void Accept(int turn);
  void ShowArrows();
  void SpawnFx(const engine::Vec3& place);

  std::vector<engine::Ref<CircusBoxPuzzle>> listThungDung;  // all but the first, once that is accepted
};

}  // namespace ZD
