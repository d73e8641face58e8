#pragma once

#include "engine/flow/Operators.h"
#include "game/economy/inventory/IWalletToolset.h"

namespace Quarro::ReactiveWalletExtensions {

// Makes the player pay for each value, and passes on only those that he has paid for. `price` returns the
// price of a value, as an amount or a list of amounts. If a new value arrives while the player is still
// deciding about an older one, the older one is dropped.
template <class F>
auto WhereWithdrawn(F price, IWalletToolset& wallet) {
    return [price, &wallet]<class T>(const Stream<T>& requests) {
        auto pay = [price, &wallet](const T& value) {
            return wallet.ObservableWithdraw(price(value)) | Where([](bool isPaid) { return isPaid; }) |
                   Select([value](bool) { return value; });
        };
        return requests | Select(pay) | SwitchLatest();
    };
}

}  // namespace Quarro::ReactiveWalletExtensions
