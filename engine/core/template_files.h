// The files of templates and scenes as data, with all that they extend put together. A file is named by its place in
// assets/ without ending: "templates/Enemies/Buggy".
#pragma once

#include <functional>
#include <map>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/data.h"

namespace engine {

// Templates may stand in files of another kind, made into a description when they are first asked for. A static one of
// these joins them: `static const TemplateFormat maps{".map", MakeMap};`
struct TemplateFormat {
  using Complain = std::function<void(const std::string& what)>;
  using Make = Data (*)(std::string_view text, const Complain& complain);
  TemplateFormat(const char* ending, Make make);
  const char* ending;
  Make make;
};

class TemplateFiles {
 public:
  void Define(const std::string& file, std::string_view json);  // stands in no file
  bool Has(const std::string& file) { return Document(file) != nullptr; }
  bool IsAbstract(const std::string& file);  // a base, which may leave required fields to those that extend it
  // The whole description, with its bases' and parts' put together.
  Data Merged(const std::string& file);
  void Forget() { documents.clear(); }  // they are read again when needed
  std::vector<std::string> Names(const std::string& folder) const;

  // Which file says what `keys` lead to: the file itself or one that it extends.
  std::string Origin(const std::string& file, std::span<const std::string> keys);
  // Each complaint once, though many may extend the file.
  void Complain(const std::string& file, const std::string& what);
  // "there is no template 'Bugy'; did you mean 'Buggy'?"
  std::string Missing(const std::string& path) const;

 private:
  const Data* Document(const std::string& file);
  void Merge(Data& into, const Data& form, const std::string& file, std::vector<std::string>& chain);

  std::map<std::string, Data, std::less<>> documents, defined;
  std::set<std::string> said;
};

}  // namespace engine
