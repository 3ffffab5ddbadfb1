/*
 * Declares the "faq" table and ties its field names to the structs; optional texts default to
 * empty, which the popup takes as nothing to show.
 */
#include "game/services/help/faq_element_data.h"

namespace ZD {

Table<FAQElementData> Tables::faq("faq");

void DataFAQ::Fields(engine::FieldList& f) {
  f.Required("KeyQuestion", KeyQuestion);
  f.Required("KeyAnswer1", KeyAnswer1);
  f("KeyAnswer2", KeyAnswer2)("KeyAnswer3", KeyAnswer3)("Link1", Link1)("Link2", Link2)("Link3", Link3);
}

void FAQElementData::Fields(engine::FieldList& f) { f("Data", Data); }

}  // namespace ZD
