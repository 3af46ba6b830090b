import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { schemas } from "../store.ts";

/** What a schema counts. */
export const SchemaInfoPage = () => (
  <RecordPage of={schemas}>
    {({ description, createdAt, updatedAt }) => (
      <>
        <DescriptionBox description={description} titleName="description" />
        <SystemInfoBox createdAt={createdAt} updatedAt={updatedAt} />
      </>
    )}
  </RecordPage>
);
