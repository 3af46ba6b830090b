import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { reports } from "../store.ts";

/** What came of a report. */
export const ReportInfoPage = () => (
  <RecordPage of={reports}>
    {({ description, createdAt, updatedAt }) => (
      <>
        <DescriptionBox description={description} titleName="description" />
        <SystemInfoBox createdAt={createdAt} updatedAt={updatedAt} />
      </>
    )}
  </RecordPage>
);
