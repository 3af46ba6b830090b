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
import { mergeHistory } from "../page/history.ts";
import { useItemChanges } from "./requests.ts";

const texts = "inventory:modals.assignUser";

/** The properties that this dialog can change. */
type ChangeableValues = Pick<Inventory, "status" | "state" | "userId">;

const schemaFor = (newStatus?: Inventory["status"]) =>
  object({
    userId: newStatus === "inUse" ? pipe(string(), nonEmpty(`${texts}.validation.user.required`)) : string(),
    state: picklist(inventoryStates, `${texts}.validation.state.required`),
    note: pipe(string(), trim(), maxLength(5000, "inventory:components.forms.validation.note.max")),
  });

const hasSameValues = (one: ChangeableValues, other: ChangeableValues) =>
  one.status === other.status && one.state === other.state && one.userId === other.userId;

type ChangeProps = {
  item: InventoryEntry;
  /** Set if the item is handed out, returned or archived. If omitted, only its state changes. */
  newStatus?: Inventory["status"];
  /** Whether the dialog was opened from the list. */
  isInList: boolean;
};

/** Changes the status and the state of an item, with a note. */
export function InventoryChangeModal({ item, newStatus, isInList }: ChangeProps) {
  const { t } = useTranslation("inventory");
  const store = useAppStore();
  const { update } = useItemChanges();
  const { load, get } = inventories.hooks.useOperations();
  const viewerId = useAppSelector(({ auth }) => auth.id);
  /** The item as the user last saw it. */
  const seenItem = useRef(item);
  const { id } = item;
  const methods = useForm({
    mode: "onChange",
    resolver: formResolver(schemaFor(newStatus)),
    defaultValues: { userId: "", state: item.state, note: "" },
  });

  useDialogForm(methods, async ({ userId, ...values }) => {
    const latestItem = (await load(id)) ? get(id) : undefined;
    if (!latestItem) return false;
    const hasUserChangedState = values.state !== seenItem.current.state;
    if (!hasUserChangedState) {
      values.state = latestItem.state;
      methods.resetField("state", { defaultValue: latestItem.state });
    }
    // the service rejects any request with an outdated `baseVersion`, although a change of other values, such as the name, is harmless
    const baseItem = hasSameValues(latestItem, seenItem.current) ? latestItem : seenItem.current;
    const baseVersion = baseItem.updatedAt;
    seenItem.current = latestItem;
    const assignment = newStatus && { ...values, status: newStatus, userId: userId || null };
    // if the response to an earlier attempt was lost, the assignment is already saved and must not be repeated
    const [lastChange] = mergeHistory(latestItem.histories ?? []);
    const isLastChangeOwn = lastChange?.userId === viewerId && (lastChange?.note ?? "") === values.note;
    const isSaved = assignment && hasSameValues(latestItem, assignment) && isLastChangeOwn;
    if (!isSaved && !(await update({ id, baseVersion, body: assignment ?? values }))) return false;
    // the item may no longer match the list's filters
    if (isInList) void inventories.hooks.useList.load(store);
    return true;
  });
  return (
    <FormWrapper methods={methods} className="flex flex-col gap-5 px-5 pt-1 pb-5">
      {newStatus === "inUse" && <UsersSingleSelectField name="userId" required />}
      <InventoryStateSelect name="state" required />
      <TextEditor fieldName="note" title={t(`${texts}.fieldLabel.note`)} />
    </FormWrapper>
  );
}
