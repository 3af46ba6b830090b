/*
 * Wraps the section's generic select fields so that they start from a list without a search. The
 * fields and the departments page share one list in the store, so the search is cleared both when
 * a field appears and when it goes.
 */
import { useEffect, type ComponentProps } from "react";
import { useAppDispatch } from "#core/state/hooks.ts";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { departments } from "./store.ts";

const pickers = sectionPickers(departments);
const { touchClear } = departments.store.list.actions;

/** Clears the search of the departments page while a field shows, since both use the same list. */
function useUnfilteredList(autoload = true) {
  const dispatch = useAppDispatch();
  useEffect(() => {
    // With `autoload` set to false the shared list is left alone; an omitted value counts as true.
    if (!autoload) return;
    dispatch(touchClear());
    return () => void dispatch(touchClear());
  }, [autoload, dispatch]);
}

export function DepartmentsSingleSelectField(props: ComponentProps<typeof pickers.SingleSelectField>) {
  useUnfilteredList(props.autoload);
  return <pickers.SingleSelectField {...props} />;
}

export function DepartmentsMultiSelectField(props: ComponentProps<typeof pickers.MultiSelectField>) {
  useUnfilteredList(props.autoload);
  return <pickers.MultiSelectField {...props} />;
}
