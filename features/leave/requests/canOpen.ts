import type { Id } from "#common/api.ts";
import { requestReadKeys } from "#common/permissions/leave.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppSelector } from "#core/state/hooks.ts";

type Request = { userId: Id } & { responsibleUsers?: { responsibleUserId: Id | null }[] | null };

/**
 * Checks whether the user can open a request: as the employee on leave, as an approver, or by permission. Having made the request for a
 * colleague is not sufficient.
 */
export const canOpenRequest = ({ userId, responsibleUsers }: Request, can: ReturnType<typeof useCan>, viewerId: Id | null): boolean =>
  userId === viewerId ||
  can({ required: requestReadKeys, compare: "some" }) ||
  !!responsibleUsers?.some((step) => step.responsibleUserId === viewerId);

/** Returns the URL of a request if the user may open it. */
export function useLeaveRequestUrl() {
  const can = useCan();
  const viewerId = useAppSelector(({ auth }) => auth.id);
  return (id: Id | undefined, request: Request) => (id && canOpenRequest(request, can, viewerId) ? `/leave/${id}` : undefined);
}
