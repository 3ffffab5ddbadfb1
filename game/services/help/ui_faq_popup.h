// Help: a list of questions, the answer to the one tapped, and the ways to ask the makers.
#pragma once

#include <vector>

#include "game/services/help/faq_element_data.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

// One question of the list.
class FAQElement : public engine::Component {
 public:
  void Setup(int number, const DataFAQ& entry);
  void Fields(engine::FieldList& f) override;

 private:
  void ShowAnswer();

  engine::Ref<engine::Label> TxtQuest;
  DataFAQ cacheData;
};

class UIFAQPopup : public UIBase {
 public:
  void Show() override;
  void ShowDataKey(const DataFAQ& entry);
  void Fields(engine::FieldList& f) override;

 private:
  void ShowAnswerView(bool on);
  void ShowQuestions() { ShowAnswerView(false); }
  void ShowLink(int number);
  void ShowLinkGroup();
  void ShowLinkFanpage();
  void ContactToEmail();
  void TranslateContent();
  void TranslateText(const std::string& key, engine::Label& into);

  engine::Ref<engine::Object> questPrefab, parentView, viewQuestions, viewContent;
  engine::Ref<engine::Label> txtQuestion;
  std::vector<engine::Ref<engine::Label>> contents, btnLinks;  // three of each
  DataFAQ dataCurrent;
};

}  // namespace ZD
