import type { Id } from "#common/api.ts";
import { opensRequests } from "#common/permissions/leave.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useAppSelector } from "#core/state/hooks.ts";

type Request = { userId: Id } & { responsibleUsers?: { responsibleUserId: Id | null }[] | null };

/** Whoever is away and those who decide look at a request; whoever asks for somebody else need not be one of them. */
export const canOpenRequest = ({ userId, responsibleUsers }: Request, can: ReturnType<typeof useCan>, viewer: Id | null): boolean =>
  userId === viewer ||
  can({ required: opensRequests, compare: "some" }) ||
  !!responsibleUsers?.some((step) => step.responsibleUserId === viewer);

/** The address of a request, for whoever may look at it. */
export function useRequestUrl() {
  const can = useCan();
  const viewer = useAppSelector(({ auth }) => auth.id);
  return (id: Id | undefined, request: Request) => (id && canOpenRequest(request, can, viewer) ? `/leave/${id}` : undefined);
}
