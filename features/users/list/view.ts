import { declareSessionValue } from "#core/state/sessionValue.ts";
import type { OrderDirection } from "#core/requests/query.ts";
import { useNameSortField } from "../usersSettings.ts";
import { useUsersList } from "../store.ts";
import type { UsersListView } from "../vocabulary.ts";

const useView = declareSessionValue<UsersListView>("users.view", "main");

/** Returns the view of the employee list and a function that changes it. Each view has its own initial sorting. */
export function useUsersView() {
  const [view, setView] = useView();
  const { updateOrder } = useUsersList();
  const name = useNameSortField();
  const orders: Record<UsersListView, [field: string, direction: OrderDirection]> = {
    main: ["updated_at", "desc"],
    contacts: ["updated_at", "desc"],
    payroll: [name, "asc"],
    birthdays: ["birth_date", "asc"],
    hireDate: ["anniversary", "asc"],
  };
  function selectView(next: UsersListView) {
    const [field, direction] = orders[next];
    setView(next);
    updateOrder({ field, direction });
  }
  return { view, selectView };
}
