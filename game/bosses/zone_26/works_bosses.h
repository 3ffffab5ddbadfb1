// The Kettle and the Clerk. Both open their last part when the others have fallen, and stay where they are.
#pragma once

#include "game/bosses/skill_boss.h"

namespace engine {
class Animator;
class Collider;
}  // namespace engine

namespace ZD {

// Keeps count of the people of wax that were called in its name.
class WorksBoss : public SkillBoss {
 public:
  void Enlist(Enemy& zombie);
  int Enlisted() const;  // how many enlisted zombies live

 protected:
  bool PausesWhenStopped() const override { return false; }
  engine::Routine Dying() override { return DieAsWreck(); }

 private:
  std::vector<engine::LifeRef<Enemy>> listEnemySpawn;
};

class Miniboss26 : public WorksBoss {
 public:
  std::vector<engine::Ref<engine::Object>> skill4Phase2;  // there only in the second phase
  engine::Ref<engine::Collider> HpPartMain;

  Miniboss26() { DeathCount = 5; }
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void OnGroupFell(int count) override;
  engine::Routine Dying() override;
  void Open(bool open);
};

class Boss26 : public WorksBoss {
 public:
  engine::Ref<engine::Animator> Anim;
  engine::Ref<engine::Collider> colliderPart3;  // of its bell
  engine::Ref<engine::Object> cover;            // hides that in the first phase

  Boss26() { DeathCount = 3; }
  void Fields(engine::FieldList& f) override;

 private:
  void OnGroupFell(int count) override;
};

// The Clerk's faces from the first to that one get ready.
void PrepareFaces(engine::Animator& faces, int last = 5);

}  // namespace ZD
