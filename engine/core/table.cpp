/*
 * Reads a table from its JSON file and hands the references to templates in it to the world's
 * templates. ReadTable fills the fields through a TableReader, whose Refer only queues each
 * reference; Settle then has the queue worked off once the fields are read.
 */
#include "engine/core/table.h"

#include "engine/core/templates.h"
#include "engine/core/world.h"

namespace engine {

// Tables may refer to templates, and those to tables again, so references are followed once both exist.
class TableReader final : public FieldReader {
 public:
  TableReader(const std::string& path, std::shared_ptr<void> table)
      : FieldReader("assets/data/" + path + ".json"), table(std::move(table)) {}

  void Refer(const std::string& text, std::string_view wanted, Bind bind) override {
    if (text.empty()) return;
    if (!World::Exists()) return Complain("templates need a world");
    // The entry gets its own copy of the reader, as the one in ReadTable ends with that call, and
    // a share of the table, which keeps it alive while the entry waits.
    auto reader = std::make_unique<TableReader>(*this);
    World::Current().templates->Add({nullptr, text, std::string(wanted), std::move(bind), std::move(reader), table});
  }
  static void Settle() {
    if (World::Exists()) World::Current().templates->Settle();
  }

 private:
  std::shared_ptr<void> table;
};

namespace detail {

bool ReadTable(const std::string& path, const std::shared_ptr<void>& table, const FieldType& type) {
  std::string text, error;
  if (!ReadAsset("data/" + path + ".json", text)) return false;
  TableReader reader(path, table);
  Data data;
  if (ParseJson(text, data, &error))
    type.Read(table.get(), data, reader);
  else
    reader.Complain(error);
  TableReader::Settle();
  // Broken JSON still counts as found: after the complaint LoadTable returns the table with its
  // defaults.
  return true;
}

}  // namespace detail

}  // namespace engine
