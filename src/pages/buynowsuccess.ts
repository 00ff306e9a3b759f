/*
 * Runs the return from a payment as soon as the page loads.
 */
import "../styles/index.css";
import "../configurations/app";
import { returnFromPayment } from "../screens/store/purchase/paymentreturn";

returnFromPayment();
