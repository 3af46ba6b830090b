import { useRef } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { formButtons } from "#kit/modal/formButtons.ts";
import { useQuestion } from "#kit/modal/useQuestion.ts";
import { inventoryTypes } from "../../store.ts";
import { removedIds } from "./values.ts";

const texts = "inventory.types:components.confirm";

/** Asks for confirmation before fields are removed from an existing type, since items lose their values. */
export function useConfirmRemoval(id?: Id) {
  const { t } = useTranslation("inventory.types");
  const { get } = inventoryTypes.hooks.useOperations();
  const confirm = useQuestion();
  // the form is sent again if a colleague changes the type meanwhile
  const confirmedIds = useRef<Id[]>([]);
  return async (blocks: unknown): Promise<boolean> => {
    const type = get(id);
    const removed = type ? removedIds(type, blocks) : [];
    if (removed.every((one) => confirmedIds.current.includes(one))) return true;
    const answer = await confirm({
      title: t(`${texts}.title`),
      component: <p className="px-5 pt-1 pb-5 whitespace-pre-line">{t(`${texts}.message`)}</p>,
      buttons: formButtons(t(`${texts}.button.cancel`), t(`${texts}.button.submit`)),
    });
    if (answer !== "submit") return false;
    confirmedIds.current = removed;
    return true;
  };
}
