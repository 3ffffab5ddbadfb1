// A call into a feature that the caller must not include. The caller declares it:
//   inline LateBound<void(ECaptain)> ShowUINewCaptain;
// and the feature answers it, in a file of its own:
//   static const Binding binding{Openers::ShowUINewCaptain, [](ECaptain who) { Open<UIPopupNewCaptain>(who); }};
// While nobody does, it does nothing and answers false.
#pragma once

#include <type_traits>

namespace ZD {

template <class Signature>
struct LateBound;

template <class Result, class... Args>
struct LateBound<Result(Args...)> {
  Result operator()(Args... args) const { return target ? target(args...) : Result(); }
  Result (*target)(Args...) = nullptr;
};

// Lasts as long as it lives, so that a test can stand in for a feature.
template <class Signature>
class Binding {
 public:
  Binding(LateBound<Signature>& call, std::type_identity_t<Signature*> target) : call(call), before(call.target) {
    call.target = target;
  }
  ~Binding() { call.target = before; }
  Binding(const Binding&) = delete;

 private:
  LateBound<Signature>& call;
  Signature* before;
};

}  // namespace ZD
