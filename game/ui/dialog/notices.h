// Notices and questions, at home and in battle. Texts are shown as they stand: translate them first.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace ZD {

class Trade;
class UINotify;
enum class EMoney;
enum class EResourceCaptain;

using Action = std::function<void()>;

void ShowNotify(std::string_view message, int sortingLayer = 0);
void TellWarning(std::string_view textKey);  // the text of that key, in any scene
void OpenUIComingSoon();
void OpenUIComingSoonName(std::string_view titleKey);
// "Yes" or "Cancel". The back key runs neither action. None in a scene without windows.
UINotify* OpenAlertDialog(std::string_view title, std::string_view desc, Action actionYes = nullptr,
                          Action actionCancel = nullptr);
// The same under the title "Notice".
UINotify* AskPlayer(std::string_view text, Action actionYes = nullptr, Action actionCancel = nullptr);
void TellAndLead(std::string_view why, Action way);  // "Go" or "Cancel", for what opens further down the road
// "Retry" or "Cancel". Never a second notice: in a battle the open one takes the message.
void ShowPopupRequestFalse(std::string_view message, Action actionRetry, Action actionCancel = nullptr);
void CloseUINotify();  // all of these

// Asks for one line of text, which comes trimmed and never empty.
void OpenSubmitForm(std::string_view message, std::string_view title, std::string_view txtSubmit,
                    std::function<void(const std::string&)> actionSubmit, Action actionClose = nullptr);

// These say what is missing and offer the way to more of it.
void OpenAlertDialog_MoreGas();
void ShowPopupNotEnoughCurrency(bool isCash);
void ShowPopupNotEnoughMaterial(std::string_view text);  // blueprints or titanium
void ShowPopupNotEnoughCaptainResource(EResourceCaptain resource);
void ShowPopupNotEnoughCaptainResourceNew();  // pieces or recipes for a merge
void ShowPopupNotEnoughUpgradeRankCaptain();

// Whether the player has that much. If not, they are told.
bool HasEnoughOrOffer(EMoney money, int price);
// Makes the trade. Where it lacks cash, coins or gas, the player is told.
bool MakeOrOffer(Trade& trade);

}  // namespace ZD
