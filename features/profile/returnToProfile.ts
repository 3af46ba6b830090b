/** Navigation state for pages that are opened from the profile, so that their back button returns there. */
export const returnToProfile = { returnTo: "/profile", returnToTitle: "profile:pages.info.goBackButtonTitle" };
