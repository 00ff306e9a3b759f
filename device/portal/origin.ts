/** The portal's own, with the page's port: the browser takes such a name for this machine. */
export const PORTAL = `${location.protocol}//portal.localhost:${location.port}`;
