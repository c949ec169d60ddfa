// Formats of files from outside: documents, pictures, sounds, texts, bundles.

#include <webp/encode.h>

#include "Engine/Content/Bundle.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Json.h"
#include "Engine/Drawing/Bitmap.h"
#include "Engine/Sound/Decoding.h"
#include "Engine/Sound/SoundDevice.h"
#include "Engine/Storage/Files.h"
#include "Engine/Text/CurrentTypesetter.h"
#include "Engine/Text/Markup.h"
#include "Engine/Text/Typesetter.h"
#include "Scripts/Content/Downloads/BundleManifest.h"
#include "Scripts/Data/Record/StoredDocument.h"
#include "Tests/Engine/Sound/SealedOgg.h"
#include "Tests/Engine/TestEngine.h"
#include "Tests/Fuzz/Seeds.h"
#include "Tests/Fuzz/Target.h"

namespace {

void ReadJson(std::string_view input) {
  JsonError error;
  const Value value = ParseJson(input, &error);
  if (error) return;
  for (bool indented : {true, false})
    Require(ParseJson(WriteJson(value, indented)) == value, "JSON is not written as it was read");
}

void ReadStoredDocument(std::string_view input) {
  const Value value = ParseBinaryJson(input);
  if (!value.IsMap()) return;
  const std::string written = StoredDocument::Write(value);
  Require(written.empty() || StoredDocument::Write(StoredDocument::Read(written)) == written,
          "A document is not written as it was read");
}

void ReadPicture(std::string_view input) {
  if (auto bitmap = DecodePicture(input)) Premultiply(bitmap->pixels);
}

void ReadSound(std::string_view input) {
  const std::string file = SealedOgg(std::string(input));
  static SoundDevice& device = *MakeSilentSoundDevice().release();
  for (SoundDevice* listener : {&device, static_cast<SoundDevice*>(nullptr)})
    DecodeSound(file, "fuzz", listener);
}

void OpenBundle(std::string_view input) {
  const std::string bytes(input);
  Bundle::Open("fuzz", bytes);
  BundleManifest::Open(bytes);
}

/// Makes a template from its file and those that belong to it.
void MakeFromFiles(std::string_view input) {
  static auto& engine = *new TestEngine;
  std::map<std::string, std::string> files;
  const Value described = ParseJson(input);
  for (const auto& [path, file] : described.Entries()) files[path] = WriteJson(file);
  ContentFiles::Add("fuzz", files);
  for (const auto& [path, file] : files) {
    std::string key = std::filesystem::path(path).stem();
    if (!path.starts_with("Templates/")) continue;
    if (Ref<SceneObject> made = Templates::Make(key)) {
      engine.Step(3);
      made->Destroy();
      engine.Step();
    }
  }
  ContentFiles::Remove("fuzz");
}

/// Sets texts that players write to each other or that are downloaded.
void SetText(std::string_view input) {
  static auto& engine = *new TestEngine;
  static_cast<void>(engine);
  UseRealTypesetter();
  const TextBox boxes[] = {{},
                           {.width = 300, .height = 120, .fit = true},
                           {.width = 50, .height = 50, .overflow = TextOverflow::Page}};
  const std::string literal = Literally(input);
  for (std::string_view text : {input, std::string_view(literal)}) {
    for (const TextBox& box : boxes) {
      auto layout = Typesetter::Current().Set(text, {.size = 30}, box);
      for (int i = 0; i <= layout->CharacterCount(); i += 7) layout->CaretAt(i);
    }
  }
  Require(ReadMarkup(literal).stretches.size() <= 1, "What is meant literally has tags");
}

std::vector<std::string> SomeDocuments() {
  std::vector<std::string> documents = Seeds::Some({"Content/Data"}, 4);
  std::erase_if(documents, [](const std::string& file) { return file.size() > 20'000; });
  return documents;
}

std::vector<std::string> SomeBinaryDocuments() {
  std::vector<std::string> documents;
  for (const std::string& text : SomeDocuments())
    documents.push_back(WriteBinaryJson(ParseJson(text)));
  return documents;
}

std::vector<std::string> SomePictures() {
  Bitmap bitmap(9, 7);
  std::ranges::fill(bitmap.pixels, 99);
  const std::string png = EncodePng(bitmap);
  // The smallest JPEG file.
  std::string jpeg;
  for (int byte : {0xFF, 0xD8, 0xFF, 0xDB, 0x00, 0x43, 0x00}) jpeg += static_cast<char>(byte);
  std::uint8_t* data = nullptr;
  const std::size_t size = WebPEncodeRGBA(bitmap.pixels.data(), 9, 7, 4 * 9, 90, &data);
  const std::string webp(reinterpret_cast<const char*>(data), size);
  WebPFree(data);
  return {png, jpeg, webp};
}

std::vector<std::string> SomeSounds() {
  std::vector<std::string> sounds = Seeds::Some({"build/content/Sounds"}, 20);
  std::erase_if(sounds, [](const std::string& file) { return file.size() > 20'000; });
  // The tests make no sounds.
  sounds.push_back(Files::Read(Files::Packaged("Tests/Engine/Sound/Tenth.ogg")).value());
  return sounds;
}

std::vector<std::string> SomeBundles() {
  return {Bundle::Pack({{"Data/A.json", "{}"}, {"Texts/en/B.json", R"({"a": "b"})"}}),
          Bundle::Pack({{"Data/AssetBundleManifest.json", R"({"a": "0123456789abcdef"})"}})};
}

std::vector<std::string> SomeTexts() {
  return {"Ann & Bob", "<b>Hello</b> <color=#FF0000>you</color> <size=120%>there</size>",
          "<sprite=coin> <link=a>here</link><material=\"BAKING_PASS_GOLD_TEXT\">gold</material>",
          "Čau \u0645\u0631\u062d\u0628\u0627 こんにちは 안녕 👩‍🍳\n<lt>b<gt>"};
}

/// Downloaded templates, with the files that belong to them.
std::vector<std::string> SomeFolders() {
  std::vector<std::string> folders;
  for (const std::string& file : Seeds::Some({"Hosted/Bundles", "Content/Templates/UI"}, 3)) {
    const Value read = ParseJson(file);
    if (read.IsMap()) folders.push_back(WriteJson(ValueMap{{"Templates/Fuzz.json", read}}));
  }
  folders.push_back(R"({
    "Templates/Fuzz.json": {"rect": {}, "Canvas": {}, "animator": "Fuzz", "Graph": {"file": "Fuzz"},
      "children": {"Row": {"CanvasGroup": {}, "sprite": "coin", "rect": {"width": 10, "height": 10}},
                   "Figure": {"Figure": {"file": "Fuzz", "animation": "nod"}},
                   "Sparks": {"Particles": {"file": "Fuzz"}}}},
    "Animators/Fuzz.json": {"parameters": {"Stars": 0}, "start": "Enter", "states": {
      "Enter": {"clip": "Fuzz", "next": "Idle"}, "Idle": {"loop": true, "clips": ["Fuzz"], "pick": "Stars",
      "when": [{"to": "Enter", "after": 1, "if": {"Stars": {"above": 2}}}]}}},
    "Clips/Fuzz.json": {"length": 0.05, "loop": false, "tracks": {"scale": [[0, 0.8], [0.2, 1, "OutQuad"]],
      "Row:CanvasGroup.alpha": [[0, 0], [0.1, 1]], "Row:position": [[0, [0, 40]], [0.3, [0, 0]]]}},
    "Graphs/Fuzz.json": {"variables": {"N": 2}, "start": "A", "states": {
      "A": {"actions": [{"Wait": {"seconds": 0}}, {"AddToVariable": {"variable": "N", "number": 1}}], "on": {"finished": "B"}},
      "B": {"actions": {"SetVariable": {"variable": "N", "value": "$N"}}}}},
    "Figures/Fuzz.json": {"rig": "diz", "mix": 0.1, "animations": {"nod": {"length": 0.6, "tracks": {
      "position.y": [[0, 0], [0.3, 20]], "head:angle": [[0, 0], [0.2, -8]]}}}},
    "Effects/Fuzz.json": {"bursts": [{"time": 0, "count": 18}], "length": 0.1, "life": [0.45, 0.8],
      "speed": [2, 6], "angle": [0, 360], "size": [0.16, 0.42], "sprite": "spark"}})");
  return folders;
}

using enum Target::Form;

const Targets formats({{"json", Json, ReadJson, SomeDocuments},
                       {"binary-json", Bytes, ReadStoredDocument, SomeBinaryDocuments},
                       {"picture", Bytes, ReadPicture, SomePictures},
                       {"sound", Bytes, ReadSound, SomeSounds},
                       {"bundle", Bytes, OpenBundle, SomeBundles},
                       {"content", Json, MakeFromFiles, SomeFolders},
                       {"text", Bytes, SetText, SomeTexts}});

}  // namespace
