// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { FormProvider, useForm, type UseFormReturn } from "react-hook-form";
import { expect, test, vi } from "vitest";
import { useFold } from "./useInvalidSubmit.ts";

// React expects this flag wherever `act` is used, and logs warnings without it.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

type Values = { name: string; role: string };
const startsOpen = false;

test.each([
  ["rendered before", ["name", "role"]],
  ["rendered after", ["name"]],
])("a card %s a failed submit opens if its field has an error", async (_, cardsBeforeSubmit) => {
  let form!: UseFormReturn<Values>;
  // Each render overwrites its card's entry, so the assertion sees the latest state.
  const isOpenByField: Record<string, boolean> = {};
  function Card({ fieldName }: { fieldName: string }) {
    isOpenByField[fieldName] = useFold(startsOpen, [fieldName]).isOpen;
    return null;
  }
  function Form({ cards }: { cards: string[] }) {
    form = useForm<Values>({
      defaultValues: { name: "", role: "" },
      // Every validation fails on `role` alone, so the submit never reaches its empty handler, and
      // `name` stays closed as the counterexample.
      resolver: () => ({ values: {}, errors: { role: { type: "required" } } }),
    });
    return (
      <FormProvider {...form}>
        {cards.map((name) => (
          <Card key={name} fieldName={name} />
        ))}
      </FormProvider>
    );
  }
  const root = createRoot(document.createElement("div"));
  await act(async () => root.render(<Form cards={cardsBeforeSubmit} />));
  await act(() => form.handleSubmit(() => {})());
  // In the first case both cards keep their state, and `role` was opened by the subscription
  // during the submit. In the second, `role` mounts only now and must read the existing error in
  // its initial state.
  await act(async () => root.render(<Form cards={["name", "role"]} />));
  expect(isOpenByField).toEqual({ name: false, role: true });
  await act(async () => root.unmount());
});
