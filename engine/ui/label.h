// Text in a rectangle. Plain text is shown as it stands; only texts of the languages and SetMarkup read tags, so that
// nothing that players write acts as markup.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/language/language.h"
#include "engine/language/text_key.h"
#include "engine/render/text.h"
#include "engine/ui/align.h"
#include "engine/ui/graphic.h"

namespace engine {

enum class EOverflow {
  Shrink,  // gets smaller until it fits
  Wrap,    // goes on below the rectangle
  Line,    // one line, however long
  Cut      // one line that ends in "…"
};

class Label : public Graphic {
 public:
  Label() { takesTouches = false; }

  TextStyle style;  // but for its align
  EAlign align = EAlign::Center;
  EOverflow overflow = EOverflow::Shrink;
  bool fitWidth = false, fitHeight = false;  // the rectangle takes the text's size
  bool upperCase = false;
  int shown = -1;  // letters, for a text that types itself; -1 is all

  void Fields(FieldList& f) override;
  void OnCreated() override;

  void SetText(std::string_view plain);
  void SetMarkup(std::string_view text);
  // The text of a key in the player's language, with {0}, {1} ... filled in: texts among them as they stand. It follows
  // a change of language.
  template <class... Args>
  void SetKey(std::string_view key, const Args&... args) {
    Follow([key = std::string(key), ... args = Kept(args)] { return std::string(Translate(key, args...)); });
  }
  const std::string& Text() const;
  bool IsMarkup() const { return markup; }

  // What the text takes, now: broken to fit a width, or in the lines that it has.
  Vec2 NeededSize(float width = 0) const;
  int LetterCount() const { return static_cast<int>(Layout().Letters().size()); }
  const TextLayout& Layout() const;  // as it is drawn
  Vec2 LayoutCorner() const;         // where its upper left corner is, around the object's place

 protected:
  void Draw(Painter& painter, const Box& box) override;

 private:
  template <class T>
  static auto Kept(const T& value) {
    if constexpr (std::is_convertible_v<const T&, std::string_view>)
      return MarkupOf(value);
    else
      return value;
  }

  void Follow(std::function<std::string()> translation);
  void Set(std::string_view newText, bool isMarkup);
  void Fit();
  std::string ShownText() const;
  TextLayout LayOutIn(Vec2 room) const;

  std::string text;
  TextKey key;  // in the template
  bool markup = false;
  std::function<std::string()> translated;
  uint32_t translations = 0;  // how often the language had changed then

  struct Shape {  // what the layout was made for
    TextStyle style;
    Vec2 room;
    EOverflow overflow = EOverflow::Shrink;
    bool upperCase = false;
    EAlign align = EAlign::Center;
    bool operator==(const Shape&) const = default;
  };
  mutable Shape shape;
  mutable TextLayout layout;
  mutable bool stale = true;
};

}  // namespace engine
