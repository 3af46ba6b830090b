// @vitest-environment jsdom
import { act } from "react";
import { createRoot } from "react-dom/client";
import { FormProvider, useForm } from "react-hook-form";
import { expect, test, vi } from "vitest";
import { RatingCard } from "./RatingCard.tsx";
import type { AnswerEntry } from "./rules.ts";

// React expects this flag wherever `act` is used, and logs warnings without it.
vi.stubGlobal("IS_REACT_ACT_ENVIRONMENT", true);

test("the previous rating is hidden until the reviewer selects it again", async () => {
  // The id has to match the key in `defaultValues`, because the card finds its rating in the form
  // by the id of the answer.
  const answer = { id: "a", question: "What was hard?", fieldType: "text", text: "Names" } as AnswerEntry;
  function Form() {
    return (
      <FormProvider {...useForm({ defaultValues: { a: 0.5 } })}>
        <RatingCard number={1} answer={answer} scale={{ type: "rating", payload: { min: 1, max: 5 } }} />
      </FormProvider>
    );
  }
  const container = document.createElement("div");
  const root = createRoot(container);
  await act(async () => root.render(<Form />));
  const numbers = () => [...container.querySelectorAll("label")];
  const selected = () => numbers().find((label) => label.querySelector("input")!.checked)?.textContent;
  expect(selected()).toBeUndefined();
  // The order matters. Selecting 5 makes the field dirty, but 3 is the stored 0.5 again, (3 - 1) /
  // (5 - 1), so the field equals its default and only the card's own state keeps the choice
  // visible.
  for (const number of ["5", "3"]) {
    await act(async () => numbers()[Number(number) - 1]!.click());
    expect(selected()).toBe(number);
  }
  await act(async () => root.unmount());
});
