// The questions of the help popup, with their answers.
#pragma once

#include <string>
#include <vector>

#include "game/data/tables/table.h"

namespace ZD {

// Only the question and the first answer are needed.
struct DataFAQ {
  std::string KeyQuestion, KeyAnswer1, KeyAnswer2, KeyAnswer3;
  std::string Link1, Link2, Link3;
  void Fields(engine::FieldList& f);
};

struct FAQElementData {
  std::vector<DataFAQ> Data;
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<FAQElementData> faq;
}

}  // namespace ZD
