import { formResolver } from "#kit/form/formResolver.ts";
import { useRef } from "react";
import { useForm } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { maxLength, nonEmpty, object, picklist, pipe, string, trim } from "valibot";
import { inventoryStates, type Inventory } from "#common/records/inventory.ts";
import { useAppSelector, useAppStore } from "#core/state/hooks.ts";
import { UsersSingleSelectField } from "#features/users/public.ts";
import { FormWrapper } from "#kit/form/FormWrapper.tsx";
import { TextEditor } from "#kit/markdown/TextEditor.tsx";
import { useDialogForm } from "#kit/modal/useDialogForm.ts";
import { inventories, type InventoryEntry } from "../../store.ts";
import { InventoryStateSelect } from "../filters.tsx";
import { useItemChanges } from "./requests.ts";

const texts = "inventory:modals.assignUser";

type ItemState = Pick<Inventory, "status" | "state" | "userId">;

const schemaFor = (status?: Inventory["status"]) =>
  object({
    userId: status === "inUse" ? pipe(string(), nonEmpty(`${texts}.validation.user.required`)) : string(),
    state: picklist(inventoryStates, `${texts}.validation.state.required`),
    note: pipe(string(), trim(), maxLength(5000, "inventory:components.forms.validation.note.max")),
  });

const isSame = (one: ItemState, other: ItemState) =>
  one.status === other.status && one.state === other.state && one.userId === other.userId;

type ChangeProps = {
  item: InventoryEntry;
  /** The new status: the item is handed out, returned or archived. If omitted, only its state changes. */
  status?: Inventory["status"];
  isListed: boolean;
};

/** Changes the status and the state of an item, with a note. */
export function InventoryChangeModal({ item, status, isListed }: ChangeProps) {
  const { t } = useTranslation("inventory");
  const store = useAppStore();
  const { update } = useItemChanges();
  const { load, get } = inventories.hooks.useOperations();
  const viewerId = useAppSelector(({ auth }) => auth.id);
  const seenItem = useRef(item);
  const { id } = item;
  const methods = useForm({
    mode: "onChange",
    resolver: formResolver(schemaFor(status)),
    defaultValues: { userId: "", state: item.state, note: "" },
  });

  useDialogForm(methods, async ({ userId, ...values }) => {
    const newest = (await load(id)) ? get(id) : undefined;
    if (!newest) return false;
    // unless the user selected a state, the item's current one is sent
    if (values.state === seenItem.current.state) {
      values.state = newest.state;
      methods.resetField("state", { defaultValue: newest.state });
    }
    // renaming the item meanwhile causes no conflict, handing it out does
    const baseVersion = (isSame(newest, seenItem.current) ? newest : seenItem.current).updatedAt;
    seenItem.current = newest;
    const assignment = status && { ...values, status, userId: userId || null };
    // the first response may have been lost
    const [last] = newest.histories ?? [];
    const isDone = assignment && isSame(newest, assignment) && last?.userId === viewerId && (last?.note ?? "") === values.note;
    if (!isDone && !(await update({ id, baseVersion, body: assignment ?? values }))) return false;
    // the item may no longer match the filters
    if (isListed) void inventories.hooks.useList.load(store);
    return true;
  });
  return (
    <FormWrapper methods={methods} className="flex flex-col gap-5 px-5 pt-1 pb-5">
      {status === "inUse" && <UsersSingleSelectField name="userId" required />}
      <InventoryStateSelect name="state" required />
      <TextEditor fieldName="note" title={t(`${texts}.fieldLabel.note`)} />
    </FormWrapper>
  );
}
