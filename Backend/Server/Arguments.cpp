#include "Backend/Server/Arguments.h"

#include <utility>

namespace {

void Expect(bool isAsExpected) {
  if (!isAsExpected) throw Refusal{StatusCode::InvalidArgument};
}

template <class T>
T Required(std::optional<T> value) {
  Expect(value.has_value());
  return *std::move(value);
}

std::string TextOf(const Value& value) {
  Expect(value.IsText());
  return value.ToText();
}

}  // namespace

const Value* Arguments::Find(std::string_view key) const {
  const Value* value = _data.Entries().Find(key);
  return value && !value->IsNone() ? value : nullptr;
}

std::string Arguments::Text(std::string_view key) const { return Required(TextIfAny(key)); }

int Arguments::Number(std::string_view key) const {
  std::int64_t number = Required(NumberIfAny(key));
  Expect(std::in_range<int>(number));
  return static_cast<int>(number);
}

bool Arguments::Flag(std::string_view key) const { return Required(FlagIfAny(key)); }

std::optional<std::string> Arguments::TextIfAny(std::string_view key) const {
  const Value* value = Find(key);
  return value ? std::optional(TextOf(*value)) : std::nullopt;
}

std::optional<std::int64_t> Arguments::NumberIfAny(std::string_view key) const {
  const Value* value = Find(key);
  if (!value) return std::nullopt;
  Expect(value->GetKind() == Value::Kind::Int || value->GetKind() == Value::Kind::Long);
  return value->ToLong();
}

std::optional<bool> Arguments::FlagIfAny(std::string_view key) const {
  const Value* value = Find(key);
  if (!value) return std::nullopt;
  Expect(value->GetKind() == Value::Kind::Bool);
  return value->ToBool();
}

std::optional<std::vector<std::string>> Arguments::TextsIfAny(std::string_view key) const {
  const Value* value = Find(key);
  if (!value) return std::nullopt;
  Expect(value->IsList());
  std::vector<std::string> texts;
  for (const Value& item : value->Items()) texts.push_back(TextOf(item));
  return texts;
}
