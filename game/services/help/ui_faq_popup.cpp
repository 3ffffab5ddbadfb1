/*
 * Shows the help questions as a list and, after a tap, one entry with its answers and links. Show
 * fills the list from the table; a tapped row finds the popup among its parents and hands its
 * entry to ShowDataKey. That keeps the entry in dataCurrent, which the link buttons and the
 * translation read afterwards. Translation first restores the texts by their keys and then
 * replaces each label as its reply arrives.
 */
#include "game/services/help/ui_faq_popup.h"

#include <array>

#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/core/network_checker.h"
#include "game/services/help/contact.h"
#include "game/services/run_translate.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static const RegisteredWindow<UIFAQPopup> registered{"UI/UI NEW/UI Popup FAQ"};
static const engine::Registered<FAQElement> element;

static constexpr float TRANSLATION_PATIENCE = 5;  // seconds

// Puts the numbered fields in an array so that one index serves answer, link, label and button
// alike.
static std::array<std::string, 3> Answers(const DataFAQ& entry) {
  return {entry.KeyAnswer1, entry.KeyAnswer2, entry.KeyAnswer3};
}
static std::array<std::string, 3> Links(const DataFAQ& entry) { return {entry.Link1, entry.Link2, entry.Link3}; }

void FAQElement::Fields(engine::FieldList& f) { f("TxtQuest", TxtQuest)("ShowAnswer", &FAQElement::ShowAnswer); }

// Keeps its own copy of the entry, which ShowAnswer passes on when the row is tapped.
void FAQElement::Setup(int number, const DataFAQ& entry) {
  cacheData = entry;
  TxtQuest->SetText(engine::Format("{0}. {1}", number, Translate(entry.KeyQuestion)));
}

// The row must sit somewhere below the popup, as the result of the search is used without a check.
void FAQElement::ShowAnswer() { object.GetInParents<UIFAQPopup>()->ShowDataKey(cacheData); }

void UIFAQPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("questPrefab", questPrefab)("parentView", parentView)("viewQuestions", viewQuestions)("viewContent", viewContent);
  f("txtQuestion", txtQuestion)("contents", contents)("btnLinks", btnLinks);
  f("ShowQuestions", &UIFAQPopup::ShowQuestions)("TranslateContent", &UIFAQPopup::TranslateContent);
  f("ShowLink", &UIFAQPopup::ShowLink)("ShowLinkGroup", &UIFAQPopup::ShowLinkGroup);
  f("ShowLinkFanpage", &UIFAQPopup::ShowLinkFanpage)("ContactToEmail", &UIFAQPopup::ContactToEmail);
}

void UIFAQPopup::Show() {
  ShowQuestions();
  int number = 0;
  for (const DataFAQ& entry : Tables::faq->Data) {
    engine::Object& row = object.world.Copy(*questPrefab, parentView.Get());
    // The row takes the question's key as its name, by which the tests find and tap it.
    row.SetName(entry.KeyQuestion);
    row.Need<FAQElement>().Setup(++number, entry);
  }
  UIBase::Show();
}

// The two views exclude each other, so they are switched together.
void UIFAQPopup::ShowAnswerView(bool on) {
  viewContent->SetActive(on);
  viewQuestions->SetActive(!on);
}

// Needs at most three labels in contents and a button for each of them; beyond that, at() throws.
// Answers and links are handled separately, so an entry with one answer can still show its second
// link.
void UIFAQPopup::ShowDataKey(const DataFAQ& entry) {
  dataCurrent = entry;
  ShowAnswerView(true);
  txtQuestion->SetKey(entry.KeyQuestion);
  for (size_t i = 0; i < contents.size(); ++i) {
    // Both are copied because the arrays are temporaries that are gone after this line.
    const std::string answer = Answers(entry).at(i), link = Links(entry).at(i);
    contents[i]->object.SetActive(!answer.empty());
    if (!answer.empty()) contents[i]->SetKey(answer);
    btnLinks.at(i)->object.SetActive(!link.empty());
    btnLinks.at(i)->SetText(link);
  }
}

// Buttons count from 1, so number 2 opens the link at index 1. A number outside 1 to 3 makes at()
// throw.
void UIFAQPopup::ShowLink(int number) { engine::Service<engine::Device>().OpenLink(Links(dataCurrent).at(number - 1)); }
void UIFAQPopup::ShowLinkGroup() { Contact::ShowLinkGroup(); }
void UIFAQPopup::ShowLinkFanpage() { Contact::ShowLinkFanpage(); }
void UIFAQPopup::ContactToEmail() { Contact::ContactToEmail(); }

void UIFAQPopup::TranslateContent() {
  if (!NetworkChecker::HasInternet()) return ToastManager::ShowKey("lb_check_network");
  // Puts the original texts back, over those of an earlier translation. The entry passed is
  // dataCurrent itself, so the assignment inside leaves it unchanged.
  ShowDataKey(dataCurrent);
  WaitingCanvas::Instance()->Show(TRANSLATION_PATIENCE);
  TranslateText(dataCurrent.KeyQuestion, *txtQuestion);
  // ShowDataKey has just switched off the labels without an answer, so those aren't translated. An
  // entry with two answers makes three requests, counting the question.
  for (size_t i = 0; i < contents.size(); ++i)
    if (contents[i]->IsRunning()) TranslateText(Answers(dataCurrent).at(i), *contents[i]);
}

// An answer that comes when another question is shown is dropped.
void UIFAQPopup::TranslateText(const std::string& key, engine::Label& into) {
  // Copies the question's key when the request is made, as dataCurrent may hold another entry by
  // the time the reply comes.
  const auto show = [this, &into, asked = dataCurrent.KeyQuestion](const Translation& text) {
    WaitingCanvas::Instance()->Hide();
    if (!text) return ToastManager::ShowKey("lb_check_network");
    if (asked == dataCurrent.KeyQuestion) into.SetText(*text);
  };
  // What is sent is the text behind the key in the current language, not the key itself.
  RunTranslate("auto", GameManager::Instance->GetKeyLanguage(), Translate(key), {this, show});
}

}  // namespace ZD
