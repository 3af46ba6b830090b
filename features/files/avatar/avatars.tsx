import { useState } from "react";
import type { Id } from "#common/api.ts";
import { useCanLoadImages } from "#core/lazy.ts";
import { Initials } from "#kit/text/Initials.tsx";
import { FileImage } from "../FileImage.tsx";
import type { ViewOptions } from "../view.ts";

type AvatarProps = Pick<ViewOptions, "size"> & {
  /** Name of the person. */
  text?: string | null;
  fileId?: Id | null;
  className?: string;
};

const small = { width: 100, height: 100 };

/** Shows a person's photo in a circle, or their initials. It is decorative, since the name is shown beside it. */
export function InitialsAvatar({ text, fileId, size = small, className = "size-7 text-[11px]" }: AvatarProps) {
  const [missingId, setMissingId] = useState<Id>();
  const canLoad = useCanLoadImages();
  if (!fileId || missingId === fileId) return <Initials name={text ?? ""} className={className} />;
  const imageClasses = `flex-none rounded-full bg-press object-cover ${className}`;
  if (!canLoad) return <span aria-hidden className={`inline-block ${imageClasses}`} />;
  return <FileImage id={fileId} size={size} alt="" className={imageClasses} onError={() => setMissingId(fileId)} />;
}

const large = { width: 250, height: 250 };

/** Shows the large picture in a record's header. */
export const InitialsPictureBox = ({ className = "size-24 text-3xl", ...props }: AvatarProps) => (
  <div className="flex justify-center">
    <InitialsAvatar size={large} className={className} {...props} />
  </div>
);
