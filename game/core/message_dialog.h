// Messages and questions over any scene. A part of the GameManager.
#pragma once

#include <functional>
#include <string_view>

namespace ZD {

enum class TypeButtonPopup { Blue, Red, Orange, Green, Grey, Purple };

class MessageDialog {
 public:
  using Action = std::function<void()>;

  // "OK" closes it.
  void ShowDialog(std::string_view title, std::string_view text, TypeButtonPopup type = TypeButtonPopup::Blue,
                  Action closeAction = nullptr);
  // The left button refuses and the right one agrees: "No" and "Yes" unless they are named.
  void ShowDialog(std::string_view title, std::string_view text, Action confirmAction, Action closeAction = nullptr,
                  std::string_view textLeft = {}, std::string_view textRight = {},
                  TypeButtonPopup left = TypeButtonPopup::Red, TypeButtonPopup right = TypeButtonPopup::Green);
  bool HideDialog();  // the last of them, as its close button does; whether there was one

  bool IsShowDialog = false;  // until any of them closes: whether another is left, HideDialog knows

 protected:
  ~MessageDialog() = default;
};

}  // namespace ZD
