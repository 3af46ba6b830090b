import { useState } from "react";

/** What nobody has opened yet need not be drawn. */
export function useWasOpen(isOpen: boolean) {
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen && !wasOpen) setWasOpen(true);
  return wasOpen;
}
