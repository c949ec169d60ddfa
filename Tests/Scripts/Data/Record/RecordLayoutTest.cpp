// A member that a record declares but leaves out of its list would never be stored, and the next
// sync would reset it.

#include <cstring>
#include <set>

#include <dlfcn.h>
#include <gmock/gmock.h>

#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"

namespace {

/// The bytes of a new record, made where each byte had this value before.
std::vector<unsigned char> BytesOver(const RecordLayout& record, unsigned char before) {
  std::vector<std::max_align_t> place(record.size / sizeof(std::max_align_t) + 1);
  auto* bytes = reinterpret_cast<unsigned char*>(place.data());
  std::fill_n(bytes, record.size, before);
  record.make(bytes);
  std::vector<unsigned char> made(bytes, bytes + record.size);
  record.destroy(bytes);
  return made;
}

/// A record with virtual functions begins with the address of their table, which is in the program.
bool BeginsWithItsFunctions(const std::vector<unsigned char>& made) {
  void* begin = nullptr;
  if (made.size() >= sizeof begin) std::memcpy(&begin, made.data(), sizeof begin);
  Dl_info program;
  return begin && dladdr(begin, &program) != 0;
}

/// Bytes that the making of a record does not write lie between members. All others belong to one.
std::vector<bool> OwnedBytes(const RecordLayout& record) {
  std::vector<unsigned char> over1 = BytesOver(record, 0x55), over2 = BytesOver(record, 0xAA);
  std::vector<bool> owned(record.size);
  for (std::size_t i = 0; i < record.size; ++i) owned[i] = over1[i] != 0x55 || over2[i] != 0xAA;
  if (BeginsWithItsFunctions(over1)) std::fill_n(owned.begin(), sizeof(void*), false);
  return owned;
}

/// "PlayerData, after nextLifeMs" for each member that the list leaves out.
std::vector<std::string> ForgottenMembers(const RecordLayout& record) {
  std::vector<bool> owned = OwnedBytes(record);
  std::map<std::size_t, std::string_view> ends;
  for (const RecordLayout::Member& member : record.listed) {
    std::fill_n(owned.begin() + member.offset, member.size, false);
    ends[member.offset + member.size] = member.name;
  }
  std::set<std::string> forgotten;
  for (std::size_t i = 0; i < record.size; ++i) {
    if (!owned[i]) continue;
    auto before = ends.upper_bound(i);
    forgotten.insert(ReadableName(record.type->name()) + ", after " +
                     std::string(before == ends.begin() ? "its begin" : std::prev(before)->second));
  }
  return {forgotten.begin(), forgotten.end()};
}

struct Forgetful {
  bool first = false, forgotten = false;
  int second = 0;
  bool shown = false;
  std::string text;
  RECORD(first, second, Unsaved(shown))
};

TEST(RecordLayout, EveryMemberIsListed) {
  EXPECT_EQ(WriteJson(ToValue(Forgetful())), R"({"first":false,"second":0})");
  EXPECT_THAT(ForgottenMembers(LayoutOf<Forgetful>()),
              testing::ElementsAre(testing::EndsWith("Forgetful, after Unsaved(shown)"),
                                   testing::EndsWith("Forgetful, after first")));
  std::vector<RecordLayout> records = RecordLayout::All();
  EXPECT_GT(records.size(), 100u);
  for (const RecordLayout& record : records) {
    if (*record.type != typeid(Forgetful))
      EXPECT_THAT(ForgottenMembers(record), testing::IsEmpty());
  }
}

}  // namespace
