// The frame of the kit's windows. It spares their templates the way down to the label:
//   "WindowFrame": { "title": "title_settings" }
#include "engine/core/component.h"
#include "engine/ui/label.h"

namespace ZD {

class WindowFrame : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("title", title)("label", label); }
  void OnCreated() override {
    if (!title.empty()) label->SetKey(title);
  }

 private:
  engine::TextKey title;
  engine::Ref<engine::Label> label;
};

static const engine::Registered<WindowFrame> registered;

}  // namespace ZD
