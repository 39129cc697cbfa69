namespace Zanth;

/// <summary>The state of a payment at the local store. The numbers are sent and stored.</summary>
public enum PaymentState
{
    Paid = 1,

    /// <summary>The payment is neither made nor declined yet.</summary>
    Pending,
    Declined,

    /// <summary>The payment is made, and the game has confirmed that the server knows of it.</summary>
    Finished,
}
