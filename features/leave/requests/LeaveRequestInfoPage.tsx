/*
 * Lays out the page of a single request with its details, its approvers and its system data. Large
 * screens have two columns, with the approvers on the right. On smaller ones, `max-lg:contents`
 * dissolves the left column, so that the order classes can place the approvers between the details
 * and the system data. The key by id gives the approvers box fresh state for another request.
 */
import { SystemInfoBox } from "#kit/card/SystemInfoBox.tsx";
import { RecordPage } from "#kit/section/RecordPage.tsx";
import { leaveRequests, type LeaveRequestEntry } from "../store.ts";
import { LeaveRequestMainInfoBox } from "./LeaveRequestMainInfoBox.tsx";
import { LeaveRequestResponsibleUsersBox } from "./LeaveRequestResponsibleUsersBox.tsx";
import { useRequestCommands } from "./useRequestCommands.tsx";

/**
 * Undefined if the entry has no user.
 */
const title = ({ user }: LeaveRequestEntry) => user?.name;

/** Shows a leave request, which approvers can decide on. */
export const LeaveRequestInfoPage = () => (
  <RecordPage of={leaveRequests} title={title} commands={useRequestCommands("page")}>
    {(item) => (
      <div className="grid items-start gap-2 lg:grid-cols-[minmax(0,2fr)_minmax(0,1fr)]">
        <div className="grid min-w-0 gap-2 max-lg:contents">
          <LeaveRequestMainInfoBox item={item} />
          <div className="max-lg:order-2">
            <SystemInfoBox createdAt={item.createdAt} updatedAt={item.updatedAt} />
          </div>
        </div>
        <div className="min-w-0 empty:hidden max-lg:order-1">
          <LeaveRequestResponsibleUsersBox key={item.id} item={item} />
        </div>
      </div>
    )}
  </RecordPage>
);
