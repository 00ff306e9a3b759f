import { install } from ".";

install();
