/*
 * Draws a toggle button for each type of process, with a small number over its corner. The
 * component keeps no state: the parent passes the chosen type and the numbers, and a click reports
 * the type through `choose`.
 */
import { FlowRegular, PersonStarRegular } from "@fluentui/react-icons";
import { CountBadge } from "#kit/feedback/CountBadge.tsx";
import { IconToggleButton } from "#kit/feedback/IconToggleButton.tsx";
import type { UserProcessType } from "./lists.ts";

const texts = "users:pages.assignedProcesses.processType";
/**
 * The order of the keys is the order of the buttons. The keys must be those of `UserProcessType`,
 * since the cast of `Object.keys` below is not checked.
 */
const types = {
  assignProcess: { icon: FlowRegular, tooltipKey: `${texts}.myProcess` },
  responsibleProcess: { icon: PersonStarRegular, tooltipKey: `${texts}.responsible` },
};

export type ProcessCounts = { [T in UserProcessType]?: number | undefined };

type ProcessTypesProps = { counts: ProcessCounts; chosen: UserProcessType; choose: (type: UserProcessType) => void };

/** Chooses between the processes that somebody has and those in which they answer for a step. */
export const ProcessTypes = ({ counts, chosen, choose }: ProcessTypesProps) => (
  <span className="flex flex-none gap-2">
    {(Object.keys(types) as UserProcessType[]).map((type) => {
      // A missing number counts as 0, which hides the badge. 9 appears as "9", and 10 as "9+".
      const count = counts[type] ?? 0;
      return (
        <span key={type} className="relative">
          <IconToggleButton config={types[type]} isActive={type === chosen} onClick={() => choose(type)} />
          {count > 0 && (
            <CountBadge className="pointer-events-none absolute -top-1 -right-1.5 bg-badge">{count > 9 ? "9+" : count}</CountBadge>
          )}
        </span>
      );
    })}
  </span>
);
