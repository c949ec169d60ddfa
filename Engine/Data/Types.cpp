/*
 * Reads, writes and animates the plain types, from numbers and texts to curves and gradients.
 * DESCRIBE builds the members of each TypeFor from three sets of helpers: ReadPlain takes a value
 * in, WritePlain gives one out, and ChannelsOf reaches the single numbers. Overload resolution
 * picks the helper, and a plain function wins over an equally good template, so a type with a form
 * of its own needs only an overload. When ReadPlain returns false, ReadInto refuses the value with
 * the text from Refusal.
 */
#include "Engine/Data/Types.h"

#include <cmath>
#include <concepts>
#include <limits>
#include <utility>

#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Proofreader.h"
#include "Engine/Data/Records.h"
#include "Engine/Math/Curve.h"
#include "Engine/Math/Rect.h"
#include "Engine/Math/Rotation.h"

namespace {

/// Up to four numbers of a value, with their names.
template <class T>
struct ChannelsOf {
  // An array cannot be empty, so one blank name stands here; the count of 0 keeps loops from
  // reaching it.
  static constexpr std::string_view names[] = {""};
  static constexpr std::size_t count = 0;
  static float Get(const T&, std::size_t) { return 0; }
  static void Set(T&, std::size_t, float) {}
};
template <class T>
  requires std::is_arithmetic_v<T>
struct ChannelsOf<T> {
  static constexpr std::string_view names[] = {""};
  static constexpr std::size_t count = 1;
  static float Get(const T& value, std::size_t) { return static_cast<float>(value); }
  // Rounds whole numbers instead of cutting them: on the way from 0 to 3, a value of 2.6 already
  // gives 3. A bool turns true at 0.5.
  static void Set(T& value, std::size_t, float to) {
    if constexpr (std::is_same_v<T, bool>)
      value = to >= 0.5f;
    else if constexpr (std::is_integral_v<T>)
      value = static_cast<T>(std::lround(to));
    else
      value = to;
  }
};

// Treats the object as an array of floats, so the names must follow the order of the members in
// memory. The assertion checks the size only and cannot notice swapped names.
#define CHANNELS(T, ...)                                       \
  template <>                                                  \
  struct ChannelsOf<T> {                                       \
    static constexpr std::string_view names[] = {__VA_ARGS__}; \
    static constexpr std::size_t count = std::size(names);     \
    static_assert(sizeof(T) == count * sizeof(float));         \
    static float Get(const T& value, std::size_t channel) {    \
      return reinterpret_cast<const float*>(&value)[channel];  \
    }                                                          \
    static void Set(T& value, std::size_t channel, float to) { \
      reinterpret_cast<float*>(&value)[channel] = to;          \
    }                                                          \
  };
CHANNELS(Vector2, "x", "y")
CHANNELS(Vector3, "x", "y", "z")
CHANNELS(Rect, "x", "y", "width", "height")
CHANNELS(Insets, "left", "bottom", "right", "top")
CHANNELS(Color, "r", "g", "b", "a")
#undef CHANNELS

/// Rotations move by their angles.
template <>
struct ChannelsOf<Quaternion> {
  static constexpr std::string_view names[] = {"x", "y", "z"};
  static constexpr std::size_t count = 3;
  static float Get(const Quaternion& value, std::size_t channel) {
    return ChannelsOf<Vector3>::Get(value.Angles(), channel);
  }
  // One angle cannot be set in the quaternion itself, so all three are taken out, one is replaced
  // and the rotation is built anew.
  static void Set(Quaternion& value, std::size_t channel, float to) {
    Vector3 angles = value.Angles();
    ChannelsOf<Vector3>::Set(angles, channel, to);
    value = Quaternion::Euler(angles);
  }
};

// These functions read single values. They return false if the data is of the wrong kind.

bool ReadPlain(const Value& from, bool& into) {
  if (from.ToBool(true) != from.ToBool(false)) return false;  // it returned the fallbacks
  into = from.ToBool();
  return true;
}

/// Whether the content has a fraction, such as 1.99, where a whole number belongs. Only the content
/// check refuses these; stored and sent numbers are cut.
bool IsCut(const Value& from, std::int64_t whole) {
  // For 1.99, whole is 1, and 1.99 differs from 1.0, so it is cut; 2.0 is not. A value without an
  // origin passes.
  return Proofreader::Present() && from.Origin() && from.ToReal() != static_cast<double>(whole);
}

template <std::integral T>
bool ReadPlain(const Value& from, T& into) {
  // The smallest 64-bit number marks data that is no number, so that number itself cannot be read.
  constexpr auto None = std::numeric_limits<std::int64_t>::min();
  std::int64_t number = from.ToLong(None);
  // Out of range is refused, not wrapped: 300 for a std::uint8_t leaves the field as it was, where
  // a cast would store 300 - 256 = 44.
  if (number == None || !std::in_range<T>(number) || IsCut(from, number)) return false;
  into = static_cast<T>(number);
  return true;
}

template <std::floating_point T>
bool ReadPlain(const Value& from, T& into) {
  // NaN marks data that is no number; a real NaN is refused with it.
  double number = from.ToReal(std::numeric_limits<double>::quiet_NaN());
  if (std::isnan(number)) return false;
  into = static_cast<T>(number);
  return true;
}

bool ReadPlain(const Value& from, std::string& into) {
  if (from.IsList() || from.IsMap()) return false;
  into = from.ToText();
  return true;
}

bool ReadPlain(const Value& from, Value& into) {
  into = from;
  return true;
}

/// Reads a list of numbers, named members, or one number for all.
template <class T>
  requires(ChannelsOf<T>::count > 1)
bool ReadPlain(const Value& from, T& into) {
  using Channels = ChannelsOf<T>;
  // One number fills all channels: 2 gives a Vector2 of (2, 2).
  if (from.IsNumber()) {
    for (std::size_t i = 0; i < Channels::count; ++i) Channels::Set(into, i, from.ToFloat());
  } else if (from.IsList() && from.Items().size() <= Channels::count) {
    // A shorter list sets the first channels only: [5] turns (1, 2, 3) into (5, 2, 3).
    for (std::size_t i = 0; i < from.Items().size(); ++i) Channels::Set(into, i, from[i].ToFloat());
  } else if (from.IsMap()) {
    for (std::size_t i = 0; i < Channels::count; ++i) {
      if (const Value* member = from.Entries().Find(Channels::names[i]))
        Channels::Set(into, i, member->ToFloat());
    }
  } else {
    return false;
  }
  return true;
}

bool ReadPlain(const Value& from, Quaternion& into) {
  // A single number turns about z only, unlike the template above, which would set all three
  // angles.
  if (from.IsNumber()) {
    into = Quaternion::Euler(0, 0, from.ToFloat());
    return true;
  }
  // Starts from the present angles so that a map with only "y" does not reset x and z.
  Vector3 angles = into.Angles();
  if (!ReadPlain(from, angles)) return false;
  into = Quaternion::Euler(angles);
  return true;
}

bool ReadPlain(const Value& from, Color& into) {
  bool ok = from.IsText();
  if (ok) into = Color::Parse(from.ToText(), &ok);
  return ok;
}

bool ReadPlain(const Value& from, Curve& into) {
  if (!from.IsList()) return false;
  std::vector<Curve::Key> keys;
  for (const Value& key : from.Items()) {
    // Smooth stays when the third item is an unknown name, or is neither text nor number.
    Easing easing = Easing::Smooth;
    if (key[2].IsText())
      easing = ParseEnum<Easing>(key[2].ToText()).value_or(easing);
    else if (key[2].IsNumber())
      easing = static_cast<Easing>(key[2].ToInt());
    keys.push_back({key[0].ToFloat(), key[1].ToFloat(), easing});
  }
  into = Curve(std::move(keys));
  return true;
}

bool ReadPlain(const Value& from, Gradient& into) {
  if (!from.IsList()) return false;
  std::vector<Gradient::Key> keys;
  for (const Value& key : from.Items())
    keys.push_back({key[0].ToFloat(), Color::Parse(key[1].ToText())});
  into = Gradient(std::move(keys));
  return true;
}

template <class T>
std::string Refusal(const Value& from) {
  // 300 for a std::uint8_t gives "cannot read 300 as a whole number". A bool counts as integral
  // too, so it has to be excluded by name.
  constexpr bool isWhole = std::integral<T> && !std::same_as<T, bool>;
  return "cannot read " + WriteJson(from) + (isWhole ? " as a whole number" : "");
}

template <class T>
Value WritePlain(const T& from) {
  // Small whole numbers widen to int. An unsigned goes to long long, since 4,000,000,000 does not
  // fit a 32-bit int.
  if constexpr (std::is_same_v<T, std::uint8_t> || std::is_same_v<T, std::int16_t>)
    return static_cast<int>(from);
  else if constexpr (std::is_same_v<T, unsigned>)
    return static_cast<long long>(from);
  else if constexpr (std::is_same_v<T, float>)
    return static_cast<double>(from);
  else if constexpr (std::is_arithmetic_v<T> || std::is_same_v<T, std::string> ||
                     std::is_same_v<T, Value>)
    return from;
  else {
    // A Vector2 of (1, 2) becomes the list [1, 2]; a rotation becomes its three angles.
    Value::List numbers;
    for (std::size_t i = 0; i < ChannelsOf<T>::count; ++i)
      numbers.push_back(Value(static_cast<double>(ChannelsOf<T>::Get(from, i))));
    return numbers;
  }
}

// The template would write four numbers, which ReadPlain refuses for a color.
Value WritePlain(const Color& from) { return from.ToText(); }

// Curves have no channels, so the template would write an empty list. Each key becomes [time,
// value, easing], the order in which ReadPlain takes it apart.
Value WritePlain(const Curve& from) {
  Value::List keys;
  for (const Curve::Key& key : from.Keys()) {
    keys.push_back(Value::MakeList({double(key.time), double(key.value), ToText(key.easing)}));
  }
  return keys;
}

Value WritePlain(const Gradient& from) {
  Value::List keys;
  for (const Gradient::Key& key : from.Keys())
    keys.push_back(Value::MakeList({double(key.time), key.color.ToText()}));
  return keys;
}

}  // namespace

// Defines what PLAIN_TYPE in Types.h declares, so a type must be in both lists for the program to
// build. The position of a name is its channel: FindChannel("width") on a Rect gives 2.
#define DESCRIBE(T)                                                               \
  template class TypedType<T>;                                                    \
  std::size_t TypeFor<T>::Channels() const { return ChannelsOf<T>::count; }       \
  float TypeFor<T>::GetChannel(const void* value, std::size_t channel) const {    \
    return ChannelsOf<T>::Get(*static_cast<const T*>(value), channel);            \
  }                                                                               \
  void TypeFor<T>::SetChannel(void* value, std::size_t channel, float to) const { \
    ChannelsOf<T>::Set(*static_cast<T*>(value), channel, to);                     \
  }                                                                               \
  int TypeFor<T>::FindChannel(std::string_view name) const {                      \
    for (std::size_t i = 0; i < ChannelsOf<T>::count; ++i) {                      \
      if (ChannelsOf<T>::names[i] == name) return static_cast<int>(i);            \
    }                                                                             \
    return -1;                                                                    \
  }                                                                               \
  void TypeFor<T>::ReadInto(const Value& from, T& into, Reading& reading) const { \
    if (!ReadPlain(from, into)) reading.Refuse(from, Refusal<T>(from));           \
  }                                                                               \
  Value TypeFor<T>::WriteFrom(const T& from, const Writing&) const { return WritePlain(from); }

DESCRIBE(bool)
DESCRIBE(std::int16_t)
DESCRIBE(std::uint8_t)
DESCRIBE(int)
DESCRIBE(unsigned)
DESCRIBE(long)
DESCRIBE(long long)
DESCRIBE(float)
DESCRIBE(double)
DESCRIBE(std::string)
DESCRIBE(Value)
DESCRIBE(Vector2)
DESCRIBE(Vector3)
DESCRIBE(Quaternion)
DESCRIBE(Rect)
DESCRIBE(Insets)
DESCRIBE(Color)
DESCRIBE(Curve)
DESCRIBE(Gradient)
