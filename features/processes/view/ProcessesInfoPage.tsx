import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { treadsInOrder } from "../form/values.ts";
import { processes } from "../store.ts";
import { useProcessCommands } from "../useProcessCommands.tsx";
import { ProcessesFieldView } from "./ProcessesFieldView.tsx";
import { ProcessesMainInfoBox } from "./ProcessesMainInfoBox.tsx";

/** Shows a process template. */
export const ProcessesInfoPage = () => (
  <RecordPage of={processes} commands={useProcessCommands()}>
    {(process) => (
      <>
        <ProcessesMainInfoBox item={process} />
        <DescriptionBox description={process.description} titleName="description" />
        {treadsInOrder(process).map((tread) => (
          <ProcessesFieldView key={tread.id} tread={tread} processId={process.id} />
        ))}
        <SystemInfoBox createdAt={process.createdAt} updatedAt={process.updatedAt} />
      </>
    )}
  </RecordPage>
);
