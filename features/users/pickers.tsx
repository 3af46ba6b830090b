import { useCallback, type ComponentProps } from "react";
import type { Id } from "#common/api.ts";
import { recordPickers } from "#kit/select/recordPickers.tsx";
import { useNameSortField } from "./usersSettings.ts";
import { hooks, users } from "./store.ts";

const pickers = recordPickers({
  texts: "users:components",
  one: "user",
  many: "users",
  hooks,
  // hides the notes about employees
  isNote: false,
  detailOf: ({ position, email }) => [position?.name, email].filter(Boolean).join(", "),
});

const { filters: defaultFilters } = users.store.select.getInitialState();

export function UsersSingleSelectField(props: ComponentProps<typeof pickers.SingleSelectField>) {
  return <pickers.SingleSelectField sortBy={useNameSortField()} {...props} />;
}

type MultiProps = ComponentProps<typeof pickers.MultiSelectField> & {
  /** Offers only employees whose role takes part in hiring. */
  recruiter?: boolean;
};

export function UsersMultiSelectField({ recruiter, ...props }: MultiProps) {
  return (
    <pickers.MultiSelectField sortBy={useNameSortField()} filters={recruiter ? { ...defaultFilters, recruiter } : undefined} {...props} />
  );
}

/** Returns a function that opens the dialog for selecting several employees. Members of the group `outside` are not offered. */
export function useSelectUsers() {
  const selectUsers = pickers.useSelectSeveral({ sortBy: useNameSortField() });
  return useCallback(
    ({ outside, ...options }: Omit<Parameters<typeof selectUsers>[0], "filters"> & { outside?: Id | undefined }) =>
      selectUsers({ ...options, filters: { ...defaultFilters, outside } }),
    [selectUsers],
  );
}

/** Button that opens the dialog and passes the selection to the caller, without a form. */
export function UsersSelectButton(props: ComponentProps<typeof pickers.SelectButton>) {
  return <pickers.SelectButton sortBy={useNameSortField()} {...props} />;
}
