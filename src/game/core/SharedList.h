// A list that its copies share: the save record, the managers and the units all hold the very same entries,
// so a change through one is a change for all. `Clone` makes a list of its own.
#pragma once

#include <memory>
#include <vector>

namespace drask {

template <class T>
class SharedList {
 public:
  using value_type = T;
  using iterator = typename std::vector<T>::iterator;
  using const_iterator = iterator;

  SharedList() : items_(std::make_shared<std::vector<T>>()) {}
  SharedList(std::initializer_list<T> items) : items_(std::make_shared<std::vector<T>>(items)) {}
  explicit SharedList(std::vector<T> items) : items_(std::make_shared<std::vector<T>>(std::move(items))) {}
  SharedList Clone() const { return SharedList(*items_); }

  // Const like a pointer: the entries of a const list can be changed.
  std::vector<T>& Items() const { return *items_; }
  operator std::vector<T>&() const { return *items_; }

  decltype(auto) operator[](size_t index) const { return (*items_)[index]; }
  size_t size() const { return items_->size(); }
  bool empty() const { return items_->empty(); }
  auto begin() const { return items_->begin(); }
  auto end() const { return items_->end(); }
  decltype(auto) back() const { return items_->back(); }
  void push_back(T item) const { items_->push_back(std::move(item)); }
  void clear() const { items_->clear(); }

  bool operator==(const SharedList& other) const { return *items_ == *other.items_; }

 private:
  std::shared_ptr<std::vector<T>> items_;
};

}  // namespace drask
