// @vitest-environment jsdom
import { valibotResolver } from "@hookform/resolvers/valibot";
import { act } from "react";
import { createRoot } from "react-dom/client";
import { useFormContext, type UseFormReturn } from "react-hook-form";
import { object, pipe, regex, string } from "valibot";
import { expect, test, vi } from "vitest";
import { FilterForm } from "./FilterForm.tsx";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

test("invalid values do not change the filters of the list", async () => {
  const handleChange = vi.fn();
  // Assigned when `Fields` renders, which gives the test access to the form inside the component.
  let form!: UseFormReturn;
  function Fields() {
    form = useFormContext();
    return null;
  }
  // Accepts four digits or nothing. The empty default must be valid, otherwise the call on mount
  // would not happen.
  const rules = valibotResolver(object({ year: pipe(string(), regex(/^(\d{4})?$/)) }));
  const root = createRoot(document.createElement("div"));
  await act(async () =>
    root.render(
      <FilterForm filters={{}} onChange={handleChange} defaultValues={{ year: "" }} resolver={rules} resetLabel="Reset">
        {() => <Fields />}
      </FilterForm>,
    ),
  );
  // Each value gets its own `act`, so its asynchronous validation ends before the next value is
  // set. "19" and "199" fail the pattern, which leaves "1991" as the only change reported.
  for (const year of ["19", "1991", "199"]) await act(async () => form.setValue("year", year));
  // The first call, on mount, contains the initial filters.
  expect(handleChange.mock.calls).toEqual([[{}], [{ year: "1991" }]]);
  await act(async () => root.unmount());
});
