#include "Engine/Text/Typesetter.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include <gmock/gmock.h>

#include "Engine/Drawing/SilentDrawDevice.h"
#include "Engine/Text/PlacedText.h"

namespace {

using testing::ElementsAre;

/// The characters of each line, found by the places of their carets.
std::string LinesOf(const TextLayout& layout, std::string_view text) {
  std::string lines;
  for (int i = 0; i < layout.CharacterCount(); ++i) {
    if (i > 0 && layout.CaretAt(i).y != layout.CaretAt(i - 1).y) lines += "|";
    int start = layout.ByteAt(i);
    lines += text.substr(static_cast<std::size_t>(start),
                         static_cast<std::size_t>(layout.ByteAt(i + 1) - start));
  }
  return lines;
}

/// Processors round in different ways.
auto IsNear(const Rect& box) {
  auto near = [](float length) { return testing::FloatNear(length, 1e-3f); };
  return testing::FieldsAre(near(box.x), near(box.y), near(box.width), near(box.height));
}

/// Letters of size 10, each 5 wide, in lines 12 high.
class SilentTypesetting : public testing::Test {
 protected:
  std::shared_ptr<const TextLayout> Set(std::string_view text, const TextBox& box) {
    return _typesetter->Set(text, {.size = 10}, box);
  }

 private:
  std::unique_ptr<Typesetter> _typesetter = MakeSilentTypesetter();
};

TEST_F(SilentTypesetting, BreaksLinesBetweenWords) {
  const struct {
    const char* text;
    float width;
    const char* lines;
  } cases[] = {
      {"one two three", 0, "one two three"},
      {"one two three", 65, "one two three"},
      {"one two three", 64, "one two |three"},
      {"one two three", 35, "one two |three"},  // the space hangs over
      {"one two three", 25, "one |two |three"},
      {"one incredible two", 30, "one |incred|ible |two"},
      {"one\ntwo three", 40, "one\n|two |three"},
      {"one\n\ntwo", 0, "one\n|\n|two"},
      {"abc", 1, "a|b|c"},
  };
  for (const auto& [text, width, lines] : cases) {
    EXPECT_EQ(LinesOf(*Set(text, {.width = width}), text), lines) << text << " in " << width;
  }
}

TEST_F(SilentTypesetting, MakesTheLinesOfAParagraphAboutEquallyLong) {
  const struct {
    const char* text;
    TextBox box;
    const char* lines;
  } cases[] = {
      {"I counted clouds. Then buns.", {.width = 120}, "I counted clouds. |Then buns."},
      {"one two six ten", {.width = 55}, "one two |six ten"},
      {"one two six ten\nmore", {.width = 55}, "one two |six ten\n|more"},
      {"one two six ten", {.width = 55, .balance = false}, "one two six |ten"},
      {"So it is done! The map leads home.", {.width = 100}, "So it is done! |The map leads home."},
      {"The team is not made. Try again.", {.width = 110}, "The team is not made. |Try again."},
      {"Win your levels again, in a new order.",
       {.width = 130},
       "Win your levels again, |in a new order."},
      {"Moon cake: 0 of 5 layers done", {.width = 120}, "Moon cake: |0 of 5 layers done"},
  };
  for (const auto& [text, box, lines] : cases) {
    EXPECT_EQ(LinesOf(*Set(text, box), text), lines);
  }
}

TEST_F(SilentTypesetting, ShrinksUntilAllFits) {
  const struct {
    const char* text;
    TextBox box;
    float size;
  } cases[] = {
      {"fits well", {.width = 50, .height = 12}, 10},
      {"a lineabout", {.width = 40, .height = 100}, 80.f / 9},  // shrinks for its longest word
      {"one two six", {.width = 35, .height = 12}, 70.f / 11},
      {"one two six", {.width = 35, .wrap = false}, 70.f / 11},
      {"one\ntwo", {.height = 12}, 5},
      {"far too long", {.width = 5, .height = 5}, 2},
  };
  for (auto [text, box, size] : cases) {
    box.fit = true;
    box.smallest = 2;
    float used = Set(text, box)->UsedSize();
    EXPECT_LE(used, size * 1.001f) << text;
    EXPECT_GE(used, size - 0.3f) << text;
  }
}

TEST_F(SilentTypesetting, TurnsPagesAndKeepsCountingCharacters) {
  auto layout = Set("one two six ten", {.width = 20, .height = 25, .overflow = TextOverflow::Page});
  EXPECT_EQ(layout->LineCount(), 4);
  EXPECT_EQ(layout->PageCount(), 2);
  EXPECT_EQ(layout->FirstCharacter(1), 8);
  EXPECT_EQ(layout->FirstCharacter(2), 15);
  EXPECT_EQ(layout->CaretAt(0).y, layout->CaretAt(8).y);
}

TEST_F(SilentTypesetting, PlacesLinksPicturesAndCarets) {
  auto layout = Set("<sprite=coin> <link=shop>go now</link>", {.width = 30, .height = 24});
  ASSERT_EQ(layout->Pictures().size(), 1u);
  EXPECT_EQ(layout->Pictures()[0].sprite, "coin");
  EXPECT_THAT(layout->Pictures()[0].box, IsNear({2.5f, 13, 10, 10}));
  ASSERT_EQ(layout->Links().size(), 1u);
  EXPECT_THAT(layout->Links()[0].boxes,
              ElementsAre(IsNear({17.5f, 12, 10, 12}), IsNear({7.5f, 0, 15, 12})));

  for (int i = 0; i <= layout->CharacterCount(); ++i) {
    EXPECT_EQ(layout->CharacterAt(layout->CaretAt(i).Center()), i);
  }
  auto typed = Set("a\n", {.width = 10, .align = TextAlign::Left});
  EXPECT_EQ(typed->CaretAt(2).Center().x, 0);
  EXPECT_LT(typed->CaretAt(2).y, typed->CaretAt(1).y);
  EXPECT_EQ(Set("", {.width = 10})->CaretAt(0).Center().x, 5);
}

/// Sets texts in the real fonts.
class Typesetting : public testing::Test {
 protected:
  static void SetUpTestSuite() {
    device = new SilentDrawDevice({1080, 1920});
    typesetter = MakeTypesetter(*device, "build/content/Fonts").release();
  }
  static void TearDownTestSuite() {
    delete typesetter;
    delete device;
  }
  void SetUp() override { typesetter->SetLanguage("en"); }

  static std::shared_ptr<const TextLayout> Set(std::string_view text, const TextBox& box = {}) {
    return typesetter->Set(text, {}, box);
  }
  static std::span<const Vertex> Drawn(const TextLayout& layout, const TextPlace& place = {}) {
    list.Clear();
    typesetter->Draw(layout, place, list);
    return list.Vertices();
  }

  static inline SilentDrawDevice* device;
  static inline Typesetter* typesetter;
  static inline DrawList list;
};

TEST_F(Typesetting, BreaksLinesAsEachLanguageDoes) {
  const struct {
    const char *language, *text, *first;  ///< `first` just fits the width
    const char* lines;
  } cases[] = {
      {"en", "well-known pieces", "well-known", "well-known |pieces"},
      {"en", "The Bake-Off", "The Bake-", "The |Bake-Off"},
      {"en", "Featherstonehaugh-Cholmondeley", "Featherstonehaugh-",
       "Featherstonehaugh-|Cholmondeley"},
      {"ko", "같은 조각을 눌러요", "같은 조각", "같은 |조각을 |눌러요"},
      {"ko", "지금 레벨24까지", "지금 레벨24", "지금 |레벨24까지"},
      {"ja", "消す、そして", "消す", "消|す、|そし|て"},
  };
  for (const auto& [language, text, first, lines] : cases) {
    typesetter->SetLanguage(language);
    float width = Set(first)->Size().x;
    EXPECT_EQ(LinesOf(*Set(text, {.width = width}), text), lines) << language;
  }
}

TEST_F(Typesetting, OrdersLeftwardTextsWithNumbersAndNamesInThem) {
  const struct {
    const char *language, *text, *seen;
  } cases[] = {
      {"en", "abc 12", "abc 12"},       {"en", "دور", "رود"},
      {"en", "won: دور!", "won: رود!"}, {"ar", "دور 125 زر!", "!رز 125 رود"},
      {"ar", "Ann دور", "رود Ann"},     {"ar", "Hello, Ann!", "Hello, Ann!"},
  };
  for (const auto& [language, text, seen] : cases) {
    typesetter->SetLanguage(language);
    auto layout = Set(text);
    std::vector<int> order(static_cast<std::size_t>(layout->CharacterCount()));
    std::iota(order.begin(), order.end(), 0);
    std::sort(order.begin(), order.end(), [&](int a, int b) {
      auto left = [&](int i) {
        return static_cast<const PlacedText&>(*layout).LeftOf(static_cast<std::uint32_t>(i));
      };
      return left(a) < left(b);
    });
    std::string found;
    for (int i : order) {
      found += std::string_view(text).substr(
          static_cast<std::size_t>(layout->ByteAt(i)),
          static_cast<std::size_t>(layout->ByteAt(i + 1) - layout->ByteAt(i)));
    }
    EXPECT_EQ(found, seen) << language;
  }
}

TEST_F(Typesetting, CountsWhatReadersTakeForOneCharacter) {
  const struct {
    const char* text;
    int count;
  } cases[] = {
      {"e\u0301te\u0301", 3},                 // separate accents
      {"<b>office</b> <sprite=coin>", 8},     // letters that some fonts would join
      {"\u0644\u0627", 2},                    // letters that are joined
      {"\u1112\u1161\u11AB\u1100\u1173", 2},  // syllables of several letters
      {"\U0001F44D\U0001F3FD 1\uFE0F\u20E3 \U0001F9D1\U0001F3FD\u200D\U0001F680", 5},  // emoji
      {"bad \xFF\xC3 bytes", 12},
      {"", 0},
  };
  for (const auto& [text, count] : cases) EXPECT_EQ(Set(text)->CharacterCount(), count) << text;
}

TEST_F(Typesetting, LeavesNoLetterOutThatSomeFaceHas) {
  for (const char* text : {"Zoë", "Борис", "田中", "김철수", "뷁", "“Don’t”", "محمد", "骨"}) {
    auto layout = Set(text);
    EXPECT_GE(Drawn(*layout).size() / 4, static_cast<std::size_t>(layout->CharacterCount()))
        << text;
  }
}

TEST_F(Typesetting, EmojiLeaveTheLettersBesideThemAsTheyAre) {
  for (std::string name : {"Anna", "Łukasz"}) {
    const auto alone = Set(name);
    for (const char* emoji : {"\u2764\uFE0F", "\u260E\uFE0F", "\U0001F382"})
      EXPECT_FLOAT_EQ(Set(name + emoji)->CaretAt(alone->CharacterCount()).Center().x,
                      alone->Size().x)
          << name << emoji;
  }
  // Among all fonts, only that of the emoji has this mark, which crosses out the last letter.
  EXPECT_FLOAT_EQ(Set("Anna\u20E0")->CaretAt(3).Center().x, Set("Anna")->CaretAt(3).Center().x);
}

TEST_F(Typesetting, EmojiLookLikeThePlainSigns) {
  const std::pair<const char*, const char*> alike[] = {
      {"\u2600\uFE0F", "\u2600"},              // a sun
      {"\U0001F44D", "\U0001F44D\uFE0E"},      // a thumb
      {"\U0001F44D\U0001F3FD", "\U0001F44D"},  // with a skin tone
  };
  for (const auto& [emoji, plain] : alike)
    EXPECT_FLOAT_EQ(Set(emoji)->Size().x, Set(plain)->Size().x) << emoji;
}

TEST_F(Typesetting, AnApostropheIsNarrow) {
  EXPECT_LT(Set("Let's")->Size().x, Set("Letis")->Size().x * 1.02f);
}

TEST_F(Typesetting, ABoxMeasuredFromATextHoldsIt) {
  for (float size = 20; size < 60; size += 0.7f) {
    TextStyle style{.size = size, .letterSpacing = 1.3f};
    Vector2 room = typesetter->Set("Tap two or more pieces", style, {})->Size();
    TextBox box{.width = room.x, .height = room.y, .overflow = TextOverflow::Ellipsis, .fit = true};
    auto layout = typesetter->Set("Tap two or more pieces", style, box);
    EXPECT_EQ(layout->LineCount(), 1) << size;
    EXPECT_EQ(layout->UsedSize(), size);
    EXPECT_EQ(Drawn(*layout).size() / 4, 18u);
  }
}

TEST_F(Typesetting, FadesOutBeforeTheEndOfItsQuads) {
  TextStyle style{.size = 30, .outline = 12, .shadowOffset = {1, 0}, .shadowBlur = 20};
  auto layout = typesetter->Set("<b>Ann</b> <size=40%>a", style, {});
  for (float scale : {0.f, 0.01f, 0.2f, 1.f, 20.f, 400.f}) {
    for (const Vertex& corner : Drawn(*layout, {.right = {scale, 0}, .up = {0, scale}})) {
      // What the shader leaves of a pixel that is farthest from any ink.
      float rest = 0.5f - corner.edge / 65536.f * corner.slope / 256.f;
      EXPECT_LT(rest, 0.01f) << "at scale " << scale;
    }
  }
}

TEST_F(Typesetting, DrawsOnlyWhatIsToBeSeen) {
  TextStyle style{.color = Color::Hex(0xFF0000),
                  .outlineColor = Color::Hex(0x00FF00),
                  .outline = 4,
                  .shadowColor = Color::Hex(0x0000FF),
                  .shadowOffset = {0, -3}};
  auto layout = typesetter->Set("ab <#FFFFFF>c</color>", style, {});
  std::vector<std::uint32_t> colors;
  for (std::size_t i = 0; i < Drawn(*layout).size(); i += 4) {
    colors.push_back(list.Vertices()[i].color);
  }
  constexpr std::uint32_t Red = 0xFF0000FF, Green = 0xFF00FF00, Blue = 0xFFFF0000;
  EXPECT_THAT(colors, ElementsAre(Blue, Blue, Blue, Green, Green, Green, Red, Red, 0xFFFFFFFF));
  EXPECT_EQ(list.Batches().size(), 1u);

  auto quads = [&](std::string_view text, TextBox box, TextPlace place) {
    return Drawn(*Set(text, box), place).size() / 4;
  };
  float width = Set("one two")->Size().x, height = Set("one")->Size().y;
  TextBox line{.width = width, .height = height};
  line.overflow = TextOverflow::Ellipsis;
  EXPECT_EQ(quads("one two three", line, {}), 7u);  // one t...
  line.overflow = TextOverflow::Page;
  EXPECT_EQ(quads("one two three", line, {}), 6u);
  EXPECT_EQ(quads("one two three", line, {.page = 1}), 5u);
  EXPECT_EQ(quads("one two three", line, {.visibleCharacters = 10, .page = 1}), 2u);

  line.overflow = TextOverflow::Clip;
  line.wrap = false;
  for (const Vertex& corner : Drawn(*Set("one two three", line))) {
    EXPECT_TRUE(corner.x >= 0 && corner.x <= width && corner.y >= 0 && corner.y <= height);
  }
}

}  // namespace
