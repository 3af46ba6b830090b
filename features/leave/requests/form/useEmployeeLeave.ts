/*
 * Loads an employee's leave data in two stages: a request yields the ids of the balances, and the
 * record hooks then look up the balances and the person by id. The state keeps the user id next to
 * those ids, so a result that belongs to a previously selected employee counts as still loading.
 * Balances that have ended are filtered out at the end, and the status is derived from the state
 * instead of being stored.
 */
import { useCallback, useEffect, useMemo, useState } from "react";
import type { Id } from "#common/api.ts";
import { joinsOf, type RecordWith } from "#core/records/joined.ts";
import { useRecord, useRecords } from "#core/records/useRecords.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { useAuth } from "#core/session/useAuth.ts";
import { useEmployeeLeaveOperations, type Work } from "../requests.ts";

export type Balance = RecordWith<"leavePolicyAssign", "policy.type">;
export type EmployeeLeave = { balances: Balance[]; work?: Work | undefined; status: RequestStatus; load: () => Promise<void> };
/** `balances` is undefined after an error. */
type Loaded = { userId: Id; balances: Id[] | undefined };

const joins = joinsOf("leavePolicyAssign", ["policy.type"]);
const workRelations = ["location.holidays", "timetable"] as const;
const workJoins = joinsOf("user", workRelations);
/**
 * A shared array keeps the same reference between renders, where a `[]` literal would be a new one
 * each time.
 */
const noIds: Id[] = [];

/** Loads an employee's balances and working hours. Balances are updated when colleagues change them. */
export function useEmployeeLeave(userId: Id): EmployeeLeave {
  const isOwn = useAuth().id === userId;
  const { load } = useEmployeeLeaveOperations();
  const [loaded, setLoaded] = useState<Loaded>();
  // Called without an argument, as by a retry, it stores the result unconditionally. The effect
  // passes a check that turns false once the employee changes or the component unmounts.
  const reload = useCallback(
    async (isCurrent: () => boolean = () => true) => {
      // An empty user id sends no request and gives an empty list, which counts as success. If
      // `load` resolves to nothing, `balances` becomes undefined, which `statusOf` reports as an
      // error.
      const balances = userId ? (await load({ userId, isOwn }))?.result : noIds;
      // ignores the response for an employee who is no longer selected
      if (isCurrent()) setLoaded({ userId, balances });
    },
    [userId, isOwn, load],
  );
  useEffect(() => {
    let isLatest = true;
    void reload(() => isLatest);
    return () => void (isLatest = false);
  }, [reload]);
  // After a switch to another employee the old result stays in the state until the new one
  // arrives. Comparing the ids hides it from the first render on.
  const current = loaded?.userId === userId ? loaded : undefined;
  const balances = useRecords<Balance>("leavePolicyAssign", current?.balances ?? noIds, joins);
  // The id is passed only once the balances have arrived, so no person is looked up while they
  // load or after an error.
  const person = useRecord<RecordWith<"user", (typeof workRelations)[number]>>(
    isOwn ? "profile" : "user",
    current?.balances && userId,
    workJoins,
  );
  // Keeps the same object until the person changes. Without a location or its holidays, `holidays`
  // is undefined, and a holiday without days adds nothing to the flat list.
  const work = useMemo(
    () => person && { timetable: person.timetable, holidays: person.location?.holidays?.flatMap(({ days }) => days ?? []) },
    [person],
  );
  return { balances: balances.filter(({ endedAt }) => !endedAt), work, status: statusOf(current), load: reload };
}

function statusOf(loaded: Loaded | undefined): RequestStatus {
  if (!loaded) return "loading";
  return loaded.balances ? "success" : "error";
}
