import type { Id } from "#common/api.ts";
import { requestReadKeys } from "#common/permissions/leave.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppSelector } from "#core/state/hooks.ts";

type Request = { userId: Id } & { responsibleUsers?: { responsibleUserId: Id | null }[] | null };

/** The employee and the approvers can open a request; the user who made it for somebody else may be neither. */
export const canOpenRequest = ({ userId, responsibleUsers }: Request, can: ReturnType<typeof useCan>, viewerId: Id | null): boolean =>
  userId === viewerId ||
  can({ required: requestReadKeys, compare: "some" }) ||
  !!responsibleUsers?.some((step) => step.responsibleUserId === viewerId);

/** Returns the URL of a request if the user may open it. */
export function useRequestUrl() {
  const can = useCan();
  const viewerId = useAppSelector(({ auth }) => auth.id);
  return (id: Id | undefined, request: Request) => (id && canOpenRequest(request, can, viewerId) ? `/leave/${id}` : undefined);
}
