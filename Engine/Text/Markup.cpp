#include "Engine/Text/Markup.h"

#include <algorithm>
#include <array>

#include <glib.h>

#include "Engine/Core/Format.h"

namespace {

enum Tag { ColorTag, MaterialTag, SizeTag, BoldTag, LinkTag, SpriteTag, TagCount };
constexpr std::array<std::string_view, TagCount> TagNames = {"color", "material", "size",
                                                             "b",     "link",     "sprite"};

constexpr std::size_t LongestTag = 512;

class Reader {
 public:
  explicit Reader(std::string_view source) : _source(source) {}

  MarkedText Read() {
    _result.text.reserve(_source.size());
    while (!_source.empty()) {
      std::size_t next = std::min(_source.find('<'), _source.size());
      _result.text += _source.substr(0, next);
      _source.remove_prefix(next);
      if (_source.empty()) break;
      std::size_t end = _source.substr(0, LongestTag).find('>');
      if (end != _source.npos && TakeTag(_source.substr(1, end - 1))) {
        _source.remove_prefix(end + 1);
      } else {
        _result.text += '<';
        _source.remove_prefix(1);
      }
    }
    EndStretch();
    return std::move(_result);
  }

 private:
  bool TakeTag(std::string_view tag) {
    if (tag == "lt" || tag == "gt") {
      _result.text += tag == "lt" ? '<' : '>';
      return true;
    }
    if (tag.starts_with('#')) return Open(ColorTag, tag);
    if (tag.starts_with('/')) return Close(tag.substr(1));
    std::size_t equals = tag.find('=');
    auto name = std::find(TagNames.begin(), TagNames.end(), tag.substr(0, equals));
    if (name == TagNames.end()) return false;
    std::string_view value = equals == tag.npos ? "" : tag.substr(equals + 1);
    if (value.size() >= 2 && value.front() == '"' && value.back() == '"') {
      value = value.substr(1, value.size() - 2);
    }
    return Open(static_cast<Tag>(name - TagNames.begin()), value);
  }

  bool Open(Tag tag, std::string_view value) {
    if (value.empty() != (tag == BoldTag)) return false;
    OpenTag open{tag, {}};
    switch (tag) {
      case ColorTag: {
        bool ok = false;
        open.own.color = Color::Parse(value, &ok);
        if (!ok) return false;
        break;
      }
      case MaterialTag:
        open.own.material = value;
        break;
      case SizeTag: {
        float percent = 0;
        if (!value.ends_with('%') || !ParseNumber(value.substr(0, value.size() - 1), percent)) {
          return false;
        }
        if (!(percent >= 1 && percent <= 1000)) return false;
        open.own.size = percent / 100;
        break;
      }
      case BoldTag:
        break;
      case LinkTag:
        open.own.link = static_cast<int>(_result.links.size());
        _result.links.emplace_back(value);
        break;
      default:
        EndStretch();
        _result.text += PictureCharacter;
        EndStretch();
        _result.stretches.back().mark.sprite = value;
        return true;
    }
    EndStretch();
    _open.push_back(std::move(open));
    return true;
  }

  /// Ends the latest open tag of this kind. Tags that were opened after it stay open.
  bool Close(std::string_view name) {
    auto known = std::find(TagNames.begin(), TagNames.end(), name);
    if (known == TagNames.end()) return false;
    EndStretch();
    auto tag = static_cast<Tag>(known - TagNames.begin());
    auto open = std::find_if(_open.rbegin(), _open.rend(), [&](auto& o) { return o.tag == tag; });
    if (open != _open.rend()) _open.erase(open.base() - 1);
    return true;
  }

  void EndStretch() {
    if (Length() > (_result.stretches.empty() ? 0 : _result.stretches.back().end)) {
      _result.stretches.push_back({Length(), Mark()});
    }
  }

  TextMark Mark() const {
    TextMark mark;
    for (const OpenTag& open : _open) {
      switch (open.tag) {
        case ColorTag:
        case MaterialTag:
          mark.color = open.own.color;
          mark.material = open.own.material;
          break;
        case SizeTag:
          mark.size = open.own.size;
          break;
        case BoldTag:
          mark.bold = true;
          break;
        default:
          mark.link = open.own.link;
      }
    }
    return mark;
  }

  std::uint32_t Length() const { return static_cast<std::uint32_t>(_result.text.size()); }

  struct OpenTag {
    Tag tag;
    TextMark own;  ///< only what this tag says
  };
  std::string_view _source;
  MarkedText _result;
  std::vector<OpenTag> _open;
};

}  // namespace

MarkedText ReadMarkup(std::string_view text) { return Reader(text).Read(); }

MarkedText WithoutMarkup(std::string_view text) {
  MarkedText result{std::string(text), {}, {}};
  if (!text.empty()) result.stretches.push_back({static_cast<std::uint32_t>(text.size()), {}});
  return result;
}

std::string Literally(std::string_view text) {
  std::string result;
  for (char letter : text) {
    if (letter == '<' || letter == '>')
      result += letter == '<' ? "<lt>" : "<gt>";
    else
      result += letter;
  }
  return result;
}

std::string ValidText(std::string_view text) {
  if (g_utf8_validate(text.data(), static_cast<gssize>(text.size()), nullptr)) {
    return std::string(text);
  }
  char* valid = g_utf8_make_valid(text.data(), static_cast<gssize>(text.size()));
  std::string result = valid;
  g_free(valid);
  return result;
}
