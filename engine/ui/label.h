// Text in a rectangle. Plain text is shown as it is; only texts of the languages and SetMarkup read colour
// tags, so that nothing that players write can act as markup.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/graphic.h"

namespace engine {

enum class EAlign { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };
enum class EOverflow {
  Wrap,    // breaks lines, and goes on below the rectangle
  Shrink,  // breaks lines, and gets smaller until all fits
  Cut,     // one line, ends in "..."
  Free     // one line as long as it is
};

class Label : public Graphic {
 public:
  void Fields(FieldList& f) override;
  void OnCreated() override;

  void SetText(std::string_view text);    // as it is
  void SetMarkup(std::string_view text);  // with <color=#RRGGBB>, <color=#RRGGBBAA>, <color=red>, <b>
  // The text of a key in the player's language, with {0}, {1}... filled in. It follows a change of language.
  void SetKey(std::string_view key, std::vector<std::string> arguments = {});
  const std::string& Text() const { return text; }

  float fontSize = 28;
  std::string font = "Bold";
  EAlign align = EAlign::Center;
  EOverflow overflow = EOverflow::Shrink;
  float outline = 0;
  Color outlineColor{0.106f, 0.133f, 0.2f, 1};
  bool upperCase = false;
  int shownCharacters = -1;  // for texts that type themselves; -1 shows all

  // What the text needs, now: in the width given, or in as many lines as it has.
  Vec2 NeededSize(float width = 0) const;

 private:
  std::string text, key;
  std::vector<std::string> arguments;
  bool markup = false;
};

}  // namespace engine
