// What is bought in the store. Every purchase asks one question, and the game saves once after its grant.
#pragma once

#include <functional>
#include <string>

namespace drask {

struct Product {
  std::string name;             // as the question says it
  std::function<void()> grant;  // hands everything over; saving is left to `Purchase`
};

void Purchase(Product product);

// What the store asks for a product.
const std::string& StorePrice();

}  // namespace drask
