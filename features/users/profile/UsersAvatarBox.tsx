import { AvatarButtons, InitialsPictureBox } from "#features/files/public.ts";
import { CardFrame } from "#kit/card/CardFrame.tsx";
import type { Employee } from "#core/records/employee.ts";
import type { RequestStatus } from "#core/requests/errors.ts";

type UsersAvatarBoxProps = {
  item: Pick<Employee, "id" | "name" | "avatar">;
  status?: RequestStatus;
  /** For those who may change the picture: saves the record with another one, or without. */
  save?: (avatar: string | null) => Promise<unknown>;
};

/** The face of somebody. */
export const UsersAvatarBox = ({ item: { id, name, avatar }, status, save }: UsersAvatarBoxProps) => (
  <CardFrame isOpen status={status}>
    <InitialsPictureBox text={name} fileId={avatar} className="size-24 text-[32px] tracking-[-0.02em]!" />
    {save && (
      // the buttons come a moment later, and what lies below stays where it is
      <div className="min-h-8">
        <AvatarButtons avatar={avatar} save={save} disabled={!id} />
      </div>
    )}
  </CardFrame>
);
