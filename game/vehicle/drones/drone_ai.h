// Where a drone flies and when it shoots: around the vehicle while there is nobody to fight, else near an enemy.
#pragma once

#include <memory>

#include "engine/core/object.h"

namespace ZD {

class DroneShip;

enum class EAIState { Idle, Attack };

class IDroneState {
 public:
  virtual ~IDroneState() = default;
  virtual EAIState OnUpdate() = 0;  // answers the state to go on in
};

class DroneAI : public engine::Component {
 public:
  void Init(DroneShip& drone);
  EAIState CurrentState() const { return currentState; }
  void SetState(EAIState state);  // it does nothing before the first
  void Active(bool on) { canExcuteAI = on; }

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  engine::Ref<engine::Object> rotateTarget;  // the part that turns
  float moveSpeed = 5;

  engine::Ref<DroneShip> owner;
  std::unique_ptr<IDroneState> aiState;
  EAIState currentState = EAIState::Idle;
  bool canExcuteAI = false;
};

}  // namespace ZD
