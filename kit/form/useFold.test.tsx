// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { FormProvider, useForm, type UseFormReturn } from "react-hook-form";
import { expect, test, vi } from "vitest";
import { useFold } from "./useInvalidSubmit.ts";

vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

type Values = { name: string; role: string };

test("a card opens if one of its fields has an error, also when it renders after the failed submit", async () => {
  let form: UseFormReturn<Values>;
  const open: Record<string, boolean> = {};
  const Card = ({ fieldName }: { fieldName: string }) => ((open[fieldName] = useFold(false, [fieldName]).isOpen), null);
  function Form({ cards }: { cards: string[] }) {
    form = useForm<Values>({
      defaultValues: { name: "", role: "" },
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
  for (const first of [["name", "role"], ["name"]]) {
    const root = createRoot(document.createElement("div"));
    await act(async () => root.render(<Form cards={first} />));
    await act(() => form.handleSubmit(() => {})());
    await act(async () => root.render(<Form cards={["name", "role"]} />));
    expect(open).toEqual({ name: false, role: true });
    await act(async () => root.unmount());
    delete open.role;
  }
});
