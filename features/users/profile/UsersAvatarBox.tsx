import { AvatarButtons, InitialsPictureBox } from "#features/files/public.ts";
import { CardFrame } from "#kit/card/CardFrame.tsx";
import type { Employee } from "#core/records/employee.ts";
import type { RequestStatus } from "#core/requests/errors.ts";

type UsersAvatarBoxProps = {
  item: Pick<Employee, "id" | "name" | "avatar">;
  status?: RequestStatus;
  /** Saves another picture, or removes it if null. Omitted if the user may not change it. */
  save?: (avatar: string | null) => Promise<unknown>;
};

/** Shows the picture of a person. */
export const UsersAvatarBox = ({ item: { id, name, avatar }, status, save }: UsersAvatarBoxProps) => (
  <CardFrame isOpen status={status}>
    <InitialsPictureBox text={name} fileId={avatar} className="size-24 text-[32px] tracking-[-0.02em]!" />
    {save && (
      // reserves space for the buttons, which load later
      <div className="min-h-8">
        <AvatarButtons avatar={avatar} save={save} disabled={!id} />
      </div>
    )}
  </CardFrame>
);
