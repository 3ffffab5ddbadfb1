// The frame of the kit's windows. It spares their templates the way down to the label:
//   "WindowFrame": { "title": "title_settings" }
#include "engine/core/component.h"
#include "engine/ui/label.h"

namespace engine {

class WindowFrame : public Component {
 public:
  void Fields(FieldList& f) override { f("title", title)("label", label); }
  void OnCreated() override {
    if (!title.empty()) label->SetKey(title);
  }

 private:
  TextKey title;
  Ref<Label> label;
};

static const Registered<WindowFrame> registered;

}  // namespace engine
