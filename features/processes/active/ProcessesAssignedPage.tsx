/*
 * Composes the page of one assigned process from boxes that all read the record supplied by
 * `RecordPage`. The list of steps waits for the details and owns the state of the comments
 * sidebar. Each step gets `toggleComments` and learns whether its own comments are open, so at
 * most one step is marked at a time.
 */
import { useState } from "react";
import type { Id } from "#common/api.ts";
import { useCan } from "#core/session/useAuth.ts";
import { CommentsSideBar } from "#features/comments/public.ts";
import { DescriptionBox } from "#kit/card/DescriptionBox.tsx";
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { assignedProcesses, type ProcessAssignEntry } from "../store.ts";
import { AssignedInfoBox } from "./AssignedInfoBox.tsx";
import { AssignedTreadsBox } from "./AssignedTreadsBox.tsx";
import { stepsInOrder } from "./rules.ts";

/** Shows the steps of a process after their details are loaded. A process that was loaded by the list has none. */
function AssignedTreadsList({ process }: { process: ProcessAssignEntry }) {
  // Status of the request for the process, not of the process itself.
  const { status } = assignedProcesses.hooks.useItem();
  const steps = stepsInOrder(process.assignTreads);
  const canOtherDelete = useCan()("processes.comments.other.delete");
  // stays set after closing, so that the sidebar keeps its content until it has disappeared
  const [comments, setComments] = useState<{ stepId: Id; isOpen: boolean }>();
  // The updater form reads the latest state, so two quick clicks do not both start from the same
  // old value.
  const toggleComments = (stepId: Id) =>
    setComments((current) => {
      // If the comments of step A are open, a click on A closes them but keeps its id, while a
      // click on B switches the open sidebar to B.
      const isShown = !!current?.isOpen && current.stepId === stepId;
      return { stepId, isOpen: !isShown };
    });
  // An empty list of responsible people counts as loaded; only a missing one does not. Without any
  // steps, `every` gives true and nothing is waited for.
  const hasDetails = steps.every(({ responsible }) => responsible);
  const isLoaded = status === "success" || status === "error";
  // Shows nothing while details are missing and the request is still running. After an error the
  // steps appear with what is known, instead of staying hidden.
  if (!hasDetails && !isLoaded) return null;
  return (
    <>
      {steps.map((step) => (
        <AssignedTreadsBox
          key={step.id}
          item={step}
          process={process}
          hasOpenComments={!!comments?.isOpen && comments.stepId === step.id}
          toggleComments={toggleComments}
        />
      ))}
      {comments && (
        <CommentsSideBar
          open={comments.isOpen}
          onClose={() => setComments({ ...comments, isOpen: false })}
          entityType="process_assign_treads"
          entityId={comments.stepId}
          permissions={{ canWrite: true, canOtherDelete }}
        />
      )}
    </>
  );
}

/** Shows an assigned process, where its steps are completed. */
export const ProcessesAssignedPage = () => (
  <RecordPage of={assignedProcesses}>
    {(process) => (
      <>
        <AssignedInfoBox item={process} />
        <DescriptionBox description={process.description} titleName="description" />
        <AssignedTreadsList process={process} />
        <SystemInfoBox createdAt={process.createdAt} />
      </>
    )}
  </RecordPage>
);
