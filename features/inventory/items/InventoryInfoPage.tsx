/*
 * Composes the page of a single item from boxes for its main data, type-specific values, files,
 * note and creation time. RecordPage supplies the item to the render function, and the commands
 * are those of the item menu in its page variant.
 */
import { useTranslation } from "react-i18next";
import { FilesListViewBox } from "#features/files/public.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { inventories } from "../store.ts";
import { useItemCommands } from "./changes/useItemCommands.tsx";
import { InventoryFieldValuesView } from "./page/InventoryFieldValuesView.tsx";
import { InventoryMainInfoBox } from "./page/InventoryMainInfoBox.tsx";

/** Shows an item with its holder and details. */
export function InventoryInfoPage() {
  const { t } = useTranslation("inventory");
  // With "page", a change made in the dialog does not reload the list of items. Field values are
  // checked first because an item taken from the list lacks them.
  return (
    <RecordPage of={inventories} commands={useItemCommands("page")}>
      {(item) => (
        <>
          <InventoryMainInfoBox item={item} />
          {item.fieldValues && <InventoryFieldValuesView item={item} />}
          <FilesListViewBox title={t("inventory:components.form.sectionTitle.files")} files={item.files} fullList />
          <DescriptionBox titleName="notes" description={item.note} />
          <SystemInfoBox createdAt={item.createdAt} />
        </>
      )}
    </RecordPage>
  );
}
