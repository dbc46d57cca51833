// Turns the members of the save record into JSON and back. Reading accepts any JSON: a number outside of its
// limits is clamped, and a value of the wrong type is ignored.
#pragma once

#include <nlohmann/json.hpp>

#include "game/core/Numbers.h"
#include "game/core/ValueRecords.h"

namespace drask::stored {

using Json = nlohmann::ordered_json;

struct Limits {
  double low = 0, high = INT32_MAX;
};

// A member's name in the source is its key in the stored text.
template <auto Member>
constexpr std::string_view KeyOf() {
  std::string_view name = __PRETTY_FUNCTION__;  // "… [with auto Member = &drask::GameData::day2; …"
  name = name.substr(0, name.find_first_of(";])", name.find("Member = ")));
  return name.substr(name.rfind(':') + 1);
}

template <auto... Member>
struct MemberList {};

template <class T>
struct MembersOf;
template <>
struct MembersOf<HeroData> {
  using H = HeroData;
  using List = MemberList<&H::heroIdx, &H::heroType, &H::isHave, &H::level, &H::star, &H::rareness, &H::items,
                          &H::skills, &H::placedIdx, &H::amountCard, &H::mode>;
};
template <>
struct MembersOf<TowerData> {
  using T = TowerData;
  using List = MemberList<&T::towerIdx, &T::isHave, &T::mithrilPrice, &T::gemPrice, &T::level, &T::placedIdx,
                          &T::mode>;
};
template <>
struct MembersOf<ItemData> {
  using I = ItemData;
  using List = MemberList<&I::itemType, &I::itemClass, &I::itemIdx, &I::isNew, &I::heroType, &I::imageIdx,
                          &I::itemLevel, &I::isHave, &I::heroIdx, &I::rareness, &I::optionTypes,
                          &I::optionValues, &I::optionBonusValues, &I::optionUnits>;
};
template <>
struct MembersOf<BuildingData> {
  using B = BuildingData;
  using List = MemberList<&B::buildingIdx, &B::isHave, &B::level, &B::cost>;
};

template <class T>
requires std::is_arithmetic_v<T> Json Write(T value) { return value; }
inline Json Write(const std::string& value) { return value; }
template <class T, size_t N>
Json Write(const std::array<T, N>& values);
template <class T>
Json Write(const SharedList<T>& values);  // a list whose copies share their entries
template <class Record>
requires requires { typename MembersOf<Record>::List; }
Json Write(const Record& record);

template <class Items>
Json WriteItems(const Items& items) {
  Json json = Json::array();
  for (const auto& item : items) json.push_back(Write(item));
  return json;
}
template <class T, size_t N>
Json Write(const std::array<T, N>& values) {
  return WriteItems(values);
}
template <class T>
Json Write(const SharedList<T>& values) {
  return WriteItems(values);
}
template <class Record>
requires requires { typename MembersOf<Record>::List; }
Json Write(const Record& record) {
  Json json = Json::object();
  // The keys are known to differ, so the search for duplicates is left out.
  auto& pairs = json.template get_ref<Json::object_t&>();
  [&]<auto... M>(MemberList<M...>) { (pairs.emplace_back(std::string(KeyOf<M>()), Write(record.*M)), ...); }
  (typename MembersOf<Record>::List());
  return json;
}

// Replaces the list, and the SharedLists in its entries, by copies that no other record shares.
template <class T>
void ReplaceWithDeepCopy(SharedList<T>& list) {
  list = list.Clone();
  if constexpr (requires { typename MembersOf<T>::List; }) {
    const auto copyIfSharedList = [](auto& member) {
      if constexpr (requires { member.Clone(); }) member = member.Clone();
    };
    for (T& entry : list) [&]<auto... M>(MemberList<M...>) {
        (copyIfSharedList(entry.*M), ...);
      }
    (typename MembersOf<T>::List());
  }
}

// Each returns whether the stored value has the right type.
inline bool Read(bool& value, const Json& json, const Limits&) {
  if (json.is_boolean()) value = json.get<bool>();
  return json.is_boolean();
}
inline bool Read(std::string& value, const Json& json, const Limits&) {
  if (json.is_string()) value = json.get<std::string>();
  return json.is_string();
}
template <class T>
requires(std::is_arithmetic_v<T> && !std::is_same_v<T, bool>) bool Read(T& value, const Json& json,
                                                                        const Limits& limits) {
  if (!json.is_number()) return false;
  const double number = json.get<double>();
  if (std::isnan(number)) return false;
  const double limited = std::clamp(number, limits.low, limits.high);
  if constexpr (std::is_floating_point_v<T>) value = static_cast<T>(limited);
  else value = SaturatingCast<T>(limited);
  return true;
}
// Missing entries keep their defaults; surplus entries are ignored.
template <class T, size_t N>
bool Read(std::array<T, N>& values, const Json& json, const Limits& limits) {
  if (!json.is_array()) return false;
  for (size_t i = 0; i < std::min(N, json.size()); ++i) Read(values[i], json[i], limits);
  return true;
}
template <class T>
bool Read(SharedList<T>& values, const Json& json, const Limits& limits);
template <class Record>
requires requires { typename MembersOf<Record>::List; }
bool Read(Record& record, const Json& json, const Limits& limits) {
  if (!json.is_object()) return false;
  [&]<auto... M>(MemberList<M...>) {
    const auto read = [&](auto& member, std::string_view key) {
      if (const auto found = json.find(key); found != json.end()) Read(member, *found, limits);
    };
    (read(record.*M, KeyOf<M>()), ...);
  }
  (typename MembersOf<Record>::List());
  return true;
}
// A list with default entries keeps its size; an empty list takes all stored entries.
template <class T>
bool Read(SharedList<T>& values, const Json& json, const Limits& limits) {
  if (!json.is_array()) return false;
  const size_t count = values.empty() ? json.size() : std::min(values.size(), json.size());
  if (values.empty()) values.Items().resize(count);
  for (size_t i = 0; i < count; ++i) Read(values.Items()[i], json[i], limits);
  return true;
}

}  // namespace drask::stored
