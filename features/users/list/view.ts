import { createSlice, type PayloadAction } from "@reduxjs/toolkit";
import { clear } from "#core/state/coreSlice.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { addToStore, partReader } from "#core/state/stores.ts";
import type { OrderDirection } from "#core/requests/query.ts";
import { useNameSortField } from "../names.ts";
import { useUsersList } from "../store.ts";
import type { UsersListView } from "../vocabulary.ts";

const start = "main" as UsersListView;
const slice = createSlice({
  name: "users/view",
  initialState: start,
  reducers: { touchView: (_, { payload }: PayloadAction<UsersListView>) => payload },
  extraReducers: (builder) => void builder.addCase(clear, () => start),
});
addToStore({ key: "users.view", reducer: slice.reducer });
const read = partReader<UsersListView>("users.view");

/** What the list shows of people. Each view begins with an order of its own. */
export function useUsersView() {
  const store = useAppStore();
  const view = useAppSelector((state) => read(state)) ?? start;
  const { updateOrder } = useUsersList();
  const name = useNameSortField();
  const orders: Record<UsersListView, [field: string, direction: OrderDirection]> = {
    main: ["updated_at", "desc"],
    contacts: ["updated_at", "desc"],
    payroll: [name, "asc"],
    birthdays: ["birth_date", "asc"],
    hireDate: ["anniversary", "asc"],
  };
  function choose(next: UsersListView) {
    const [field, direction] = orders[next];
    store.dispatch(slice.actions.touchView(next));
    updateOrder({ field, direction });
  }
  return { view, choose };
}
