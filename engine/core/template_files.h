// The files of templates and scenes as data, with all that they extend put together. A file is named by its place in
// assets/ without ending: "templates/Enemies/Buggy".
#pragma once

#include <map>
#include <set>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/data.h"

namespace engine {

class TemplateFiles;

// Templates may stand in files of another kind, made into a description when they are first asked for. A static one of
// these joins them: `static const TemplateFormat maps{".map", MakeMap};`
struct TemplateFormat {
  using Make = Data (*)(std::string_view text, TemplateFiles& files, const std::string& file);
  TemplateFormat(const char* ending, Make make);
  const char* ending;
  Make make;
};

class TemplateFiles {
 public:
  // Stands in no file. It is JSON, unless the name has the ending of a format.
  void Define(std::string file, std::string_view text);
  bool Has(const std::string& file) { return Document(file) != nullptr; }
  bool IsAbstract(const std::string& file);  // a base, which may leave required fields to those that extend it
  // The whole description, with its bases' and parts' put together.
  Data Merged(const std::string& file);
  Data Merged(const Data& form, const std::string& file);  // of one object in that file
  void Forget() { documents.clear(); }                     // they are read again when needed
  std::vector<std::string> Names(const std::string& folder) const;

  // Which file says what `keys` lead to: the file itself or one that it extends.
  std::string Origin(const std::string& file, std::span<const std::string> keys);
  std::string PlaceOf(const std::string& file, std::string object);  // "line 7: "; empty unless it was located
  // Each complaint once, though many may extend the file.
  void Complain(const std::string& file, const std::string& what);
  // For formats: complaints about an object ("Things/Gate"; "" is the root) will begin with this place ("line 7").
  void Locate(const std::string& file, const std::string& object, std::string place) {
    places[file][object] = std::move(place);
  }
  // "there is no template 'Bugy'; did you mean 'Buggy'?"
  std::string Missing(const std::string& path) const;

 private:
  const Data* Document(const std::string& file);
  void Merge(Data& into, const Data& form, const std::string& file, std::vector<std::string>& chain);
  void MergeBase(Data& into, const std::string& base, const std::string& file, std::vector<std::string>& chain);
  void MergeParts(Data& into, const std::string& kind, const Data& parts, const std::string& file,
                  std::vector<std::string>& chain);
  void MergeComponent(Data& all, const std::string& name, const Data& fields, const std::string& file);

  std::map<std::string, Data, std::less<>> documents, defined;
  std::map<std::string, std::map<std::string, std::string>> places;  // by file and object
  std::set<std::string> said;
};

}  // namespace engine
