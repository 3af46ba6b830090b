/*
 * Renders a stored picture by its id and replaces it with an icon if it fails to load.
 */
import { ImageRegular } from "@fluentui/react-icons";
import { useState, type ComponentProps } from "react";
import type { Id } from "#common/api.ts";
import { useFileView, type ViewOptions } from "./view.ts";

type FileImageProps = Omit<ComponentProps<"img">, "id" | "src" | "alt"> & ViewOptions & { id: Id; alt: string };

/** Shows a stored picture, which is loaded when it becomes visible. The caller's classes must reserve its space. */
export function FileImage({ id, size, isTmp, alt, className = "", onError, ...props }: FileImageProps) {
  const { src } = useFileView();
  // Holds the id that failed instead of a flag, so a new `id` gets its own attempt without a
  // reset.
  const [missingId, setMissingId] = useState<Id>();
  if (missingId === id)
    return (
      <span aria-hidden className={`inline-flex items-center justify-center bg-press text-muted ${className}`}>
        <ImageRegular className="size-1/2 max-h-12" />
      </span>
    );
  // The spread props can override lazy loading, but not `src`. A caller's `onError` replaces the
  // switch to the icon.
  return (
    <img
      alt={alt}
      draggable={false}
      loading="lazy"
      decoding="async"
      {...props}
      src={src(id, { size, isTmp })}
      onError={(event) => (onError ? onError(event) : setMissingId(id))}
      className={className}
    />
  );
}
