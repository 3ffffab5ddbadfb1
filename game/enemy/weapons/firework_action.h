// Carries on the salvo of a weapon that is switched off, as that of a house which has just fallen. What the routine
// needs of the weapon it takes along by value.
#pragma once

#include "engine/core/component.h"
#include "engine/time/routine.h"

namespace ZD {

class FireworkAction : public engine::Component {
 public:
  static void Host(engine::Routine salvo);  // on an object of the scene, which goes when it has ended

 private:
  engine::Routine RunAndGo(engine::Routine salvo);
};

}  // namespace ZD
