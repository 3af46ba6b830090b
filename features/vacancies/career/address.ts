import { useWebAddress } from "#core/session/useWebAddress.ts";

export const careerPath = "/x/career";

/** Where strangers find the career page. */
export const useCareerUrl = () => useWebAddress() + careerPath;
