// Shows how long something still lasts. It keeps no time of its own, but asks. The template is Kit/Timer.
//   timer->Follow([] { return offer.SecondsLeft(); });
#pragma once

#include <functional>
#include <string>

#include "engine/core/component.h"
#include "engine/language/text_key.h"

namespace engine {
class Label;
}

namespace ZD {

class TimerLabel : public engine::Component {
 public:
  enum class EForm { Short, Long, Clock };  // "2d 5h", "2d 5h 10m", "05:10:00"

  engine::Event<> OnEnd;  // it has counted down to 0

  void Follow(std::function<double()> secondsLeft);

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  std::string Text() const;

  engine::Ref<engine::Label> label;
  EForm form = EForm::Short;
  engine::TextKey key;  // of a text around the time: "Ends in {0}"
  std::function<double()> source;
  int64_t shown = -1;
};

}  // namespace ZD
