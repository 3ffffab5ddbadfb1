// Checked references: they read as none once their target is gone.
#pragma once

#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string_view>
#include <type_traits>

#include "engine/core/class_name.h"

namespace engine {

// Thrown by the use of something that isn't there. The log finds the field's name by the reference's address.
struct MissingError : std::runtime_error {
  MissingError(std::string_view what, const void* reference);
  const void* reference;
};
[[noreturn]] void ThrowMissing(std::string_view what, const void* reference = nullptr);

// Counts the ends of what a slot stands for. Slots are never freed, only used again.
struct Life {
  uint32_t destroyed = 0;  // raised when the target is destroyed
  uint32_t pooled = 0;     // raised also when a pool takes the target back
  bool isFree = false;     // it lies in its pool, between two lives
};

// Base of all that references can follow: objects and components.
class Referable {
 public:
  Referable(const Referable&) = delete;
  Referable& operator=(const Referable&) = delete;
  const Life* GetLife() const { return life; }

 protected:
  Referable();
  ~Referable();
  void EndReferences();        // destroyed: all references read as none
  void EndLifeReferences();    // given back to a pool: those to this life read as none
  void BeginLifeReferences();  // taken from the pool

 private:
  Life* life;
};

// What every reference does with the target that its `Get` finds. Using an empty one throws.
template <class Self, class T>
class Reference {
 public:
  explicit operator bool() const { return Found() != nullptr; }
  T& operator*() const { return Use(); }
  T* operator->() const { return &Use(); }
  friend bool operator==(const Self& a, const Self& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Self& a, const T* b) { return a.Get() == b; }
  friend bool operator==(const Self& a, std::nullptr_t) { return a.Get() == nullptr; }

 private:
  T* Found() const { return static_cast<const Self*>(this)->Get(); }
  T& Use() const {
    T* found = Found();
    if (!found) ThrowMissing(ClassName<T>(), this);
    return *found;
  }
};

// Follows its target until that is destroyed.
template <class T>
class Ref : public Reference<Ref<T>, T> {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : target(target) {
    if (target) {
      life = target->GetLife();
      count = life->destroyed;
    }
  }
  Ref(T& target) : Ref(&target) {}
  template <class U>
    requires std::is_convertible_v<U*, T*> && (!std::is_same_v<U, T>)
  Ref(const Ref<U>& other) : Ref(other.Get()) {}

  T* Get() const { return life && life->destroyed == count ? target : nullptr; }

 private:
  T* target = nullptr;
  const Life* life = nullptr;
  uint32_t count = 0;
};

// Follows one life of a pooled object: reads as none also after the pool took it back, because the next
// life is another object. For every pooled object that is kept over frames. One that lies in its pool has no life to
// follow.
template <class T>
class LifeRef : public Reference<LifeRef<T>, T> {
 public:
  LifeRef() = default;
  LifeRef(std::nullptr_t) {}
  LifeRef(T* given)
      : target(given && !given->GetLife()->isFree ? given : nullptr), pooled(given ? given->GetLife()->pooled : 0) {}
  LifeRef(T& target) : LifeRef(&target) {}

  T* Get() const {
    T* found = target.Get();
    return found && found->GetLife()->pooled == pooled ? found : nullptr;
  }

 private:
  Ref<T> target;
  uint32_t pooled = 0;
};

}  // namespace engine
