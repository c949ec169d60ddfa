#include "Engine/Text/Markup.h"

#include <gtest/gtest.h>

#include "Engine/Core/Format.h"

namespace {

/// The text with its tags as they were understood: "one [b size=2]two".
std::string Shown(const MarkedText& marked) {
  std::string shown;
  std::size_t start = 0;
  for (const auto& [end, mark] : marked.stretches) {
    std::string said;
    if (mark.color) said += " " + mark.color->ToText();
    if (!mark.material.empty()) said += " " + mark.material;
    if (mark.size != 1) said += " x" + ToText(mark.size);
    if (mark.bold) said += " bold";
    if (mark.link >= 0) said += " to " + marked.links[static_cast<std::size_t>(mark.link)];
    if (!mark.sprite.empty()) said += " picture " + mark.sprite;
    if (!said.empty()) shown += "[" + said.substr(1) + "]";
    if (mark.sprite.empty()) shown += marked.text.substr(start, end - start);
    start = end;
  }
  EXPECT_EQ(start, marked.text.size());
  return shown;
}

TEST(Markup, TakesTagsOutAndLeavesAllElse) {
  const struct {
    const char *text, *shown;
  } cases[] = {
      {"", ""},
      {"plain", "plain"},
      {"a <b>b</b> c", "a [bold]b c"},
      {"<color=#FF0000>red</color> <#00ff00>green</color>", "[#FF0000]red [#00FF00]green"},
      {"<size=150%>big<b>ger</size> bold</b>", "[x1.5]big[x1.5 bold]ger[bold] bold"},
      {"<#FF0000>a<#0000FF>b</color>c", "[#FF0000]a[#0000FF]b[#FF0000]c"},
      {"<material=\"GOLD\">Ann</material> came", "[GOLD]Ann came"},
      {"<material=\"GOLD\">never closed", "[GOLD]never closed"},
      {"5<sprite=coin> <link=shop>buy</link>", "5[picture coin] [to shop]buy"},
      {"</color>stray end", "stray end"},
      {"1 < 2 > 0 <3 <b>!", "1 < 2 > 0 <3 [bold]!"},
      {"<color=mud>a</blink> <size=big>b <size=0%>c <link=>d <b",  // all broken
       "<color=mud>a</blink> <size=big>b <size=0%>c <link=>d <b"},
  };
  for (const auto& [text, shown] : cases) EXPECT_EQ(Shown(ReadMarkup(text)), shown) << text;
}

TEST(Markup, ANamePutInLiterallyNeitherMakesNorEndsATag) {
  for (std::string name : {"Ann", "<size=900%>x", "</b>", "<sprite=coin>", "<lt>", "<", "b>"}) {
    EXPECT_EQ(Shown(ReadMarkup(Format("<b><{0}#F00></b>!", Literally(name)))),
              "[bold]<" + name + "#F00>!");
  }
}

}  // namespace
