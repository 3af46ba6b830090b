type InstallOffer = Event & { prompt: () => Promise<unknown> };

let offer: InstallOffer | undefined;

// The browser offers the installation once, often before anybody has signed in. Kept, it shows no banner of its own.
addEventListener("beforeinstallprompt", (event) => {
  event.preventDefault();
  offer = event as InstallOffer;
});

/** Lets the browser ask whether to install the client, if it can be installed. An offer holds for one question. */
export function promptInstall() {
  const asked = offer;
  offer = undefined;
  return asked?.prompt();
}
