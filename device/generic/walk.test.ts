// The same walk: in this configuration it finds the generic tables and samples.
import "../screens/walk.test";
