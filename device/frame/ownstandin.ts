import { install } from "..";

// The frame lists the screens' samples, and the app's modules behind those ask the native part as they load.
install({ persistent: false });
