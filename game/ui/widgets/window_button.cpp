// Makes the button of its object open a window:  "WindowButton": { "opens": "UISettingsPopup" }
#include "engine/core/nearest.h"
#include "engine/core/object.h"
#include "engine/ui/button.h"
#include "game/ui/window.h"

namespace ZD {

// A window by its class, in content: one that a button can't open is a mistake there.
struct WindowName {
  const WindowType* type = nullptr;
};

}  // namespace ZD

template <>
struct engine::FieldFormat<ZD::WindowName> {
  static void Read(ZD::WindowName& value, const Data& from, FieldReader& reader) {
    const std::string& name = from.AsText();
    value.type = ZD::WindowType::Find(name);
    if (value.type && !value.type->opener) reader.Complain(name + " takes arguments, and has no opener for buttons");
    if (value.type) return;
    std::vector<std::string_view> known;
    for (const ZD::WindowType* type : ZD::WindowType::All()) known.push_back(type->name);
    reader.Complain("there is no window '" + name + "'" + DidYouMean(name, known));
  }
  static Data Write(const ZD::WindowName& value) { return std::string(value.type ? value.type->name : ""); }
  static Data Schema(Data& definitions) { return SchemaValue<std::string>(definitions); }
};

namespace ZD {

class WindowButton : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("opens", opens); }
  void OnCreated() override { object.Need<engine::Button>().OnClick.Add(this, &WindowButton::OpenWindow); }

 private:
  void OpenWindow() {
    if (opens.type && opens.type->opener && !opens.type->FindOpen()) opens.type->opener();
  }
  WindowName opens;
};

static const engine::Registered<WindowButton> registered;

}  // namespace ZD
