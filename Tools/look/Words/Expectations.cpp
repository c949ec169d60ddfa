#include <algorithm>

#include "Tools/look/Sight.h"
#include "Tools/look/Visit.h"

namespace {

/// The texts in view, on one object or anywhere.
std::vector<std::string> Wordings(const std::string& path) {
  std::vector<Ref<SceneObject>> holders;
  if (!path.empty()) holders = Sight::Find(path);
  std::vector<std::string> wordings;
  for (const Sight& sight : Sight::All()) {
    auto holds = [&](const Ref<SceneObject>& holder) { return sight.object->IsBelow(*holder); };
    if (sight.text && sight.IsInView() && (path.empty() || std::ranges::any_of(holders, holds)))
      wordings.push_back(sight.Wording());
  }
  return wordings;
}

std::string InQuotes(const std::vector<std::string>& wordings) {
  std::string all;
  for (const std::string& wording : wordings) all += (all.empty() ? "\"" : ", \"") + wording + '"';
  return all.empty() ? "nothing" : all;
}

void See(Visit& visit, Arguments words) {
  const std::string& path = words[0].text;
  visit.Await([&] { return Sight::Find(path).empty() ? path + " is not shown" : ""; });
}

void Gone(Visit& visit, Arguments words) {
  const std::string& path = words[0].text;
  visit.Await([&] { return Sight::Find(path).empty() ? "" : path + " is still shown"; });
}

void Read(Visit& visit, Arguments words) {
  visit.Await([&]() -> std::string {
    std::vector<std::string> wordings = Wordings("");
    auto hasIt = [&](const std::string& each) { return each.find(words[0].text) != each.npos; };
    return std::ranges::any_of(wordings, hasIt) ? "" : "The screen says " + InQuotes(wordings);
  });
}

void Says(Visit& visit, Arguments words) {
  visit.Await([&]() -> std::string {
    std::vector<std::string> wordings = Wordings(words[0].text);
    if (std::ranges::count(wordings, words[1].text) > 0) return "";
    return words[0].text + " says " + InQuotes(wordings);
  });
}

void Link(Visit& visit, Arguments words) {
  visit.Await([&]() -> std::string {
    if (visit.LastLink().find(words[0].text) != std::string::npos) return "";
    return "The last address that was opened is \"" + visit.LastLink() + '"';
  });
}

const Words expectationWords(
    "What must come true; each waits for it",
    {
        {"see OBJECT", "it is shown", See},
        {"gone OBJECT", "it is not", Gone},
        {"read TEXT", "this is part of some text on the screen", Read},
        {"says OBJECT TEXT", "a text on that object is exactly this", Says},
        {"link TEXT", "this is part of the address that the game has opened", Link},
        {"expect TEXT", "does not wait: the log will say this, and it is no fault",
         [](Visit& v, Arguments a) { v.Watch().Expect(a[0].text); }},
    });

}  // namespace
