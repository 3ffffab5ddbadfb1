// How others reach a component of which the game or a scene has one. It reads like a Ref, none when there is no such
// component, and only its class can set it:
//   static inline Sole<MapManager> Instance;
//   void OnCreated() override { Instance = this; }
// What needs no object is a part of the world instead, behind a static Current(): see docs/engine.md.
#pragma once

#include "engine/core/ref.h"

namespace ZD {

template <class T>
class Sole : public engine::Ref<T> {
 public:
  Sole() = default;
  Sole(const Sole&) = default;

 private:
  friend T;
  void operator=(T* target) { engine::Ref<T>::operator=(target); }
  void operator=(const Sole&) = delete;
};

}  // namespace ZD
