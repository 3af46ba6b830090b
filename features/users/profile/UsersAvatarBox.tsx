import { CardBox } from "#kit/card/CardBox.tsx";
import { Initials } from "#kit/text/Initials.tsx";
import type { UserBoxProps } from "./types.ts";

/** The face of somebody. */
export const UsersAvatarBox = ({ item: { name }, status }: UserBoxProps) => (
  <CardBox status={status} bodyProps={{ className: "items-center" }}>
    <Initials name={name} className="size-24 text-[32px] tracking-[-0.02em]!" />
  </CardBox>
);
