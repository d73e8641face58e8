#pragma once

#include "game/app/databases/DatabaseSingleton.h"
#include "game/app/values/InAppProduct.h"

#include <vector>

namespace Quarro {

// Everything that is sold for real money.
class InAppDatabase : public Core::Databases::DatabaseSingleton<InAppDatabase> {
public:
    using ProductPointer = std::shared_ptr<const InAppProduct>;

    static void Describe(Description<InAppDatabase>& fields);

    // Null if there is no such product.
    ProductPointer Get(std::string_view id) const;
    const std::vector<ProductPointer>& GetAll() const { return InApps; }

    std::vector<ProductPointer> InApps;
};

}  // namespace Quarro
