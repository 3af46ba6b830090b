import { InitialsPictureBox } from "#features/files/public.ts";
import { CardBox } from "#kit/card/CardBox.tsx";
import type { UserBoxProps } from "./types.ts";

/** The face of somebody. */
export const UsersAvatarBox = ({ item: { name, avatar }, status }: UserBoxProps) => (
  <CardBox status={status}>
    <InitialsPictureBox text={name} fileId={avatar} className="size-24 text-[32px] tracking-[-0.02em]!" />
  </CardBox>
);
