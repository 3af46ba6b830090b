/*
 * Builds the page of one type of items. `RecordPage` hands the loaded record to the function
 * inside it, which spreads it into the main box and passes it whole to the blocks view, so both
 * show the same record.
 */
import { DocumentProhibitedRegular, DocumentRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { inventoryTypes, type InventoryTypeEntry } from "../store.ts";
import { InventoryTypeBlocksView } from "./InventoryTypeBlocksView.tsx";

const texts = "inventory.types:components.mainInfoBox";

/** Shows whether items of the type can have files. */
function InventoryTypeMainInfoBox({ withFiles }: InventoryTypeEntry) {
  const { t } = useTranslation("inventory.types");
  // The flag selects the last part of the key: true gives `iconTooltip.withFiles` under the common
  // prefix. The full keys never appear in the code, so a search for them finds nothing.
  const text = t(`${texts}.iconTooltip.${withFiles ? "withFiles" : "withoutFiles"}`);
  // The same text serves as the tooltip and as the visible line.
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      list={[{ icon: withFiles ? DocumentRegular : DocumentProhibitedRegular, tooltip: text, text }]}
    />
  );
}

/** Shows a type of items and its fields. */
export const InventoryTypesInfoPage = () => (
  <RecordPage of={inventoryTypes}>
    {(type) => (
      <>
        <InventoryTypeMainInfoBox {...type} />
        <InventoryTypeBlocksView type={type} />
        <DescriptionBox description={type.note} titleName="notes" />
        <SystemInfoBox createdAt={type.createdAt} />
      </>
    )}
  </RecordPage>
);
